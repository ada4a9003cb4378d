import { EventType } from '#engine/core/EventType';
import { CommonRewardListUI } from '#res/common/CommonRewardListUI';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { CommonRewardItem, type RewardLook } from './CommonRewardItem.ts';
import { type RevealedReward, rewardHooks } from './rewardHooks.ts';

const columns = 4;
const cell = { width: 120, height: 148, gap: 5 };
/** Where the middle of the first of several rows stands. */
const firstRow = 70;
const revealMs = 100;
const returnMs = 300;

/** How many rows the layouts have room for, and how high each one is. */
const usual = { rows: 2, height: 152 };

/** How much more room than that so many rewards take; beyond `mostRows` the list scrolls. */
export function excessOf(count: number, mostRows: number): number {
  const rows = Math.min(Math.max(Math.ceil(count / columns), 1), mostRows);
  return (rows - usual.rows) * usual.height;
}

/** Rewards in rows of four, which pop up one after another. */
export class CommonRewardList extends CommonRewardListUI {
  private rewards!: RevealedReward[];
  private next!: number;
  /** Whether the list scrolls along with the rewards that pop up: until the player looks around by himself. */
  private isFollowed!: boolean;

  protected override initData(): void {
    this.rewards = [];
    this.next = 0;
    this.isFollowed = true;
  }

  protected override addEvent(): void {
    this.rewardPanel.vScrollBar.on(EventType.START, this, () => {
      this.isFollowed = false;
    });
  }

  /** Skills of mounts stand behind the items. */
  setData(goods: readonly GoodsVO[], look: RewardLook | null = null, rideSkills: readonly number[] = []): void {
    const skills = rideSkills.flatMap((id) => rewardHooks.createRideSkill(id) ?? []);
    this.rewardPanel.content.destroyChildren();
    this.rewards = [
      ...goods.map((vo, index) => this.createItem(vo, this.lookOf(look, index === goods.length - 1))),
      ...skills,
    ];
    for (const [index, reward] of this.rewards.entries()) this.putInRow(reward, index);
    this.rewardPanel.refresh();
    this.playEffect();
  }

  protected createItem(vo: GoodsVO, look: RewardLook | null): RevealedReward {
    return CommonRewardItem.newInstance(vo, look);
  }

  /** The mark that a look may ask for goes to the last item alone. */
  private lookOf(look: RewardLook | null, isLast: boolean): RewardLook | null {
    return look?.show_tip1 ? { ...look, show_tip1: isLast } : look;
  }

  /** A single row stands in the middle. */
  private putInRow(reward: RevealedReward, index: number): void {
    const { width, height } = this.rewardPanel;
    const { length } = this.rewards;
    const step = cell.width + cell.gap;
    const isOneRow = length <= columns;
    const left = isOneRow ? (width - length * step + cell.gap + cell.width) / 2 : firstRow;
    const top = isOneRow ? height / 2 : firstRow;
    reward.pos(left + (index % columns) * step, top + Math.floor(index / columns) * (cell.height + cell.gap));
    this.rewardPanel.addChild(reward);
  }

  /** Reveals the rewards from the first one on. */
  playEffect(): void {
    this.next = 0;
    this.isFollowed = true;
    this.timer.loop(revealMs, this, this.revealNext);
  }

  private revealNext(): void {
    const { vScrollBar, height } = this.rewardPanel;
    const reward = this.rewards[this.next++];
    if (!reward) {
      this.clearTimer(this, this.revealNext);
      // The best ones stand first.
      if (this.isFollowed) vScrollBar.slideTo(0, returnMs);
      return;
    }
    reward.playItemEffect();
    if (this.isFollowed) vScrollBar.value = Math.max(0, reward.y + cell.height / 2 - height);
  }
}
