/*
 * Shows a page with a single gift, its rewards and one button. `onParameter` picks the gift,
 * `Refresh` draws it with its present status, and a tap requests it by id. A page without a gift
 * draws nothing and sends nothing.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { QQGiftViewUI } from '#res/qqGame/QQGiftViewUI';
import { UIList } from '#ui/lists/UIList';
import { QQGameDataCenter } from '../QQGameDataCenter.ts';

/** The gifts of a page, by the kind of privilege and the kinds of gifts. */
export interface GiftPage {
  readonly privilege: number;
  /**
   * `QQGiftListView` compares this array by identity with `QQGameDataCenter.dailyGifts`, so a copy
   * with the same numbers would not get the order of the daily gifts.
   */
  readonly kinds: readonly number[];
}

/** A page with one gift. */
export class QQGiftView extends QQGiftViewUI {
  private gift: ConfigManager.cfg_qq_vip | undefined;
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.listBox, GoodsItem);
    this.goods.SetRepeat(4, 2);
    this.goods.SetSpace(24, 20);
    this.goods.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      if (this.gift && !this.btn.gray) QQGameDataCenter.instance.m_qqvip_fetch_tos(this.gift.id);
    });
  }

  onParameter({ privilege, kinds }: GiftPage): void {
    // Keeps the first gift found; an empty result leaves `gift` undefined, which `Refresh` and the
    // tap handler both check.
    [this.gift] = QQGameDataCenter.instance.getGifts(privilege, ...kinds);
  }

  protected override Refresh(): void {
    if (!this.gift) return;
    const status = QQGameDataCenter.instance.getStatus(this.gift);
    this.titleTxt.text = this.gift.desc;
    this.goods.array = GoodsVO.parseRewards(this.gift);
    // Running and taken gifts are both grey here, and the label tells them apart.
    this.btn.gray = status !== MissionStatus.Ready;
    this.btn.label = status === MissionStatus.Taken ? '已领取' : '领 取';
    this.markButton(this.btn, !this.btn.gray);
  }
}
