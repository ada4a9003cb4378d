/*
 * Draws three daily boxes from the info that WelfareDataCenter holds, which is requested once when
 * the UI is built. The texts, lists, buttons and bubbles are arrays in the same order, so index 0
 * belongs to the box with id 1. Refresh sets each box by its status, and starts or stops the
 * endless bobbing of its bubble.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { PaperRewardItem } from '#modules/items/common/PaperRewardItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { TimeActBaiChouViewUI } from '#res/welfare/TimeActBaiChouViewUI';
import { WelfareDataCenter } from '../WelfareDataCenter.ts';

const goodsScale = 0.9;
const { Ready: ready, Taken: taken } = MissionStatus;
const missed = 3;
/**
 * Other statuses fall back to the label for taking. A box that is neither ready, taken nor expired
 * thus reads like a ready one, but its button is disabled.
 */
const pastLabels: Readonly<Record<number, string>> = { [taken]: '已领取', [missed]: '已过期' };
const stamp = { from: 3, ms: 500 };
const bob = { up: 200, down: 1000, way: 10 };

/** Three free boxes a day, each of which can be opened during some hours. */
export class TimeActBaiChouView extends TimeActBaiChouViewUI {
  private rewards!: readonly UIGoodsListViewH<PaperRewardItem>[];

  protected override initUI(): void {
    this.rewards = [this.goodsBox1, this.goodsBox2, this.goodsBox3].map((box) =>
      UIGoodsListViewH.setListView(this, box, 'left', PaperRewardItem, goodsScale),
    );
    WelfareDataCenter.instance.m_daily_fuli_info_tos();
  }

  protected override addClick(): void {
    for (const button of this.buttons) {
      // The request names no box, so the three buttons do the same thing. Refresh disables those
      // whose box isn't ready.
      this.addOnClick(this, button, () => WelfareDataCenter.instance.m_daily_fuli_fetch_tos());
    }
  }

  /** Stamps the title each time that the page opens. */
  override onOpen(): void {
    this.Refresh();
    // Reopening within the 500 ms of the stamp would otherwise leave two tweens working on the
    // same image.
    Tween.clearAll(this.timeImg);
    this.timeImg.scale(stamp.from);
    Tween.to(this.timeImg, { scaleX: 1, scaleY: 1 }, stamp.ms, { ease: ease.backOut });
  }

  /**
   * The order must match the box ids, as Refresh picks a button by index.
   */
  get buttons() {
    return [this.btnGet1, this.btnGet2, this.btnGet3];
  }

  protected override Refresh(): void {
    const info = WelfareDataCenter.instance.fuliInfo;
    if (!info) return;
    const periods = [this.periodTxt1, this.periodTxt2, this.periodTxt3];
    const bubbles = [this.bubble1, this.bubble2, this.bubble3];
    for (const [index, bubble] of bubbles.entries()) {
      const type = index + 1;
      // If an id occurs twice, the last entry counts.
      const box = info.reward_list.findLast(({ id }) => id === type);
      periods[index].text = ConfigManager.cfg_daily_fuliCallCache.get(type)?.desc ?? '';
      // The opening hours come from the config and are already set; without an entry from the
      // server, the rest of the box stays unchanged.
      if (!box) continue;
      this.rewards[index].setFetchState(box.status);
      this.rewards[index].array = GoodsVO.GetPItemToVos(box.rewards);
      this.buttons[index].disabled = box.status !== ready;
      this.buttons[index].label = pastLabels[box.status] ?? '领 取';
      // The bobbing never ends by itself. Without this, each refresh would add another loop, and a
      // taken box's bubble would go on moving unseen.
      Tween.clearAll(bubble);
      bubble.visible = box.status === ready;
      if (bubble.visible) this.rise(bubble);
    }
  }

  /** Lets the bubble above a box that can be opened move up and down. */
  private rise(bubble: typeof this.bubble1): void {
    // The two steps start each other: 200 ms up to -10, then 1000 ms back to 0. Naming lift before
    // its declaration works because nothing runs until both are assigned.
    const sink = () => Tween.to(bubble, { y: 0 }, bob.down, { ease: ease.elasticOut, onComplete: lift });
    const lift = () => Tween.to(bubble, { y: -bob.way }, bob.up, { onComplete: sink });
    lift();
  }
}
