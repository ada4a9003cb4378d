/*
 * Draws one line of a war order, with a single button for both its free and its deluxe rewards.
 * UpdateItem stores the reward and derives the locks, the label and the mark from its two statuses
 * and from whether the edition is bought. A tap reads the same reward again: it requests what is
 * due, or offers the edition when just its rewards are left.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { WelfareWarMakesItemUI } from '#res/welfare/WelfareWarMakesItemUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { canTake, editionOf, isDone, type MakesReward, WarMakesDataCenter } from '../WarMakesDataCenter.ts';
import { WelfareWarGoodsItem } from './WelfareWarGoodsItem.ts';

/** Small enough for three rewards side by side. */
const goodsScale = 0.58;

/**
 * A pass without a row in the battle table counts as chapter 1.
 */
export const chapterOf = (pass: number) => ConfigManager.cfg_main_battleCache.get(pass)?.group ?? 1;

/** A line of a war order: its condition, the free rewards, and those that the deluxe edition adds. */
export class WelfareWarMakesItem extends WelfareWarMakesItemUI {
  private reward!: MakesReward;
  private normal!: UIGoodsListViewH<WelfareWarGoodsItem>;
  private deluxe!: UIGoodsListViewH<WelfareWarGoodsItem>;

  protected override initUI(): void {
    const strip = (box: typeof this.normalBox) =>
      UIGoodsListViewH.setListView(this, box, 'center', WelfareWarGoodsItem, goodsScale);
    this.normal = strip(this.normalBox);
    this.deluxe = strip(this.deluxeBox);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.rewardBtn, this.take);
  }

  UpdateItem({ data }: UIListItemData<MakesReward>): void {
    this.reward = data;
    const { row, isBuy, status_1, status_2 } = data;
    this.titleTxt.text = goalOf(row);
    // The parameter is set before the array, as each item reads it in its UpdateItem. Free rewards
    // are never locked.
    this.normal.parameter = { isFetched: status_1 === MissionStatus.Taken, isLocked: false };
    this.normal.array = GoodsVO.parseRewards(row, 'normal_reward_');
    // Until the edition is bought, its rewards show the lock and no taken mark, whatever status_2
    // says.
    this.deluxe.parameter = { isFetched: isBuy && status_2 === MissionStatus.Taken, isLocked: !isBuy };
    this.deluxe.array = GoodsVO.parseRewards(row, 'buy_reward_');

    const isTaken = status_1 === MissionStatus.Taken;
    const isOver = isDone(data);
    const takeLabel = isTaken ? '继续领取' : '领 取';
    const { rewardBtn } = this;
    // While the condition isn't met, there is nothing to take, and the button is hidden.
    rewardBtn.visible = status_1 !== MissionStatus.Running;
    // When only rewards of the deluxe edition are left, and the player hasn't bought it, the button is less striking.
    emphasize(rewardBtn, !isTaken || isBuy);
    // Gray marks the finished line; take checks isDone itself, so a tap there sends nothing.
    rewardBtn.gray = isOver;
    rewardBtn.label = isOver ? '已领取' : takeLabel;
    this.markButton(rewardBtn, canTake(data));
  }

  /**
   * There are three outcomes. A finished line does nothing. If the free rewards aren't taken yet,
   * or the edition is bought, a request goes out. If the free ones are taken and the edition isn't
   * bought, the player is asked whether to go and buy it.
   */
  private take(): void {
    const { row, isBuy, status_1 } = this.reward;
    const { type, level, rewards_id } = row;
    if (isDone(this.reward)) return;
    if (status_1 !== MissionStatus.Taken || isBuy) {
      const { WAR_MAKES_BUY_TYPE_1 } = WarMakesDataCenter;
      // The same request serves free and deluxe rewards; it doesn't say which of them are due.
      WarMakesDataCenter.instance.m_fuli_token_fetch_tos(type, level, rewards_id, WAR_MAKES_BUY_TYPE_1);
      return;
    }
    const name = editionOf(type, level)?.name ?? '';
    const open = () => this.dispatchEvent(ModuleCommand.OPEN_WAR_MAKES_BUY_DIALOG, { type, level });
    TipsUtil.showDialog(this, `解锁豪华版${name}后即可领取，是否前往购买？`, `解锁豪华版${name}`, open);
  }
}

/**
 * The condition's meaning depends on the type: a pass, shown as its chapter, for the first, stars
 * for the second, and a level for any other.
 */
function goalOf({ type, condition }: ConfigManager.cfg_fuli_token): string {
  if (type === WarMakesDataCenter.WAR_MAKES_TYPE_1) return `通关第${chapterOf(condition)}章`;
  return type === WarMakesDataCenter.WAR_MAKES_TYPE_2 ? `获得${condition}星` : `主公${condition}级`;
}
