/*
 * Shows the market: a tab for each listed shop that has a config row, the goods of the chosen one,
 * a countdown to its free refresh, and a notice while it is closed. `onOpen` builds the tabs and
 * hands them to `front`, which from then on holds the chosen shop; the other methods read
 * `front.shop` and `front.shopId` anew instead of keeping copies. `front.shop` can be null, so
 * whatever reads its fields checks that first. When the refreshes are used up, `isOfferDue` turns
 * the refresh button into a way to the VIP dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState, secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { ShopPanelUI } from '#res/shop/ShopPanelUI';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CommonForeverPrivilegeItem } from '../../foreverPrivilege/CommonForeverPrivilegeItem.ts';
import { PaymentDataCenter } from '../../payment/PaymentDataCenter.ts';
import { ShopDataCenter } from '../ShopDataCenter.ts';
import type { ShopVO } from '../ShopVO.ts';

const { JI_SHI_SHOP } = PanelEventConstants;

/** The market: three shops whose goods change from time to time, and can be exchanged for a price. */
export class ShopDialog extends ShopPanelUI {
  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg5.jpg`;
    this.isPaidHere = true;
  }

  protected override initUI(): void {
    this.front.on(EventType.CHANGE, this, this.drawAnew);
    // The remaining time follows from the clock and not from a message, so the text has to be
    // written again each second even while the shop's data stays the same.
    this.timer.loop(1000, this, this.showCountdown);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.front.resetBtn, this.refreshGoods, EventType.CLICK, null, 1000);
  }

  override onOpen(param: { child_id?: number } | null): void {
    const tabs = ShopDataCenter.instance.getJiShiShopIdList().flatMap((shopId) => {
      // An id without a row in the config gives no tab, and the others still open.
      const row = ConfigManager.cfg_shopCache.get(shopId);
      if (!row) return [];
      const icon = `${UrlConfig.TAB_ICON_RES_URL}${row.tab_pic}.png`;
      return UITab.GetItemData(
        shopId,
        row.shop_name,
        ConfigManager.cfg_shopGroup.get(row.group)!,
        null,
        icon,
        JI_SHI_SHOP,
      );
    });
    this.front.open(tabs, param?.child_id);
  }

  /**
   * Has the shape that `onOpen` takes, so handing it back opens the panel at the shop chosen now.
   */
  get pageParam(): { child_id: number } {
    return { child_id: this.front.shopId };
  }

  // ---- the chosen shop ----

  protected override Refresh(): void {
    const { shop, shopId } = this.front;
    this.countdownBox.visible = this.front.resetBtn.visible && !this.front.shopTabBox.visible;
    // The button stays enabled with no refreshes left, since a tap then leads to the VIP dialog.
    // `refreshGoods` asks the same getter, so label and effect agree.
    if (this.isOfferDue) {
      this.front.resetBtn.disabled = false;
      this.front.resetTxt.text = '更多次数';
    }
    this.showCountdown();
    this.noticeBox.visible = shop !== null && !shop.isOpen;
    if (shop && !shop.isOpen) this.noticeTxt.innerHTML = noticeOf(shop);
    CommonForeverPrivilegeItem.newInstance(this, ShopDataCenter.instance.getShopPrivilegeId(shopId), 570, 116, 0.9);
  }

  private showCountdown(): void {
    const { shop } = this.front;
    if (!shop) return;
    const { next_free_time, max_reset_times, cur_reset_times } = shop;
    const wait = secondsUntil(next_free_time);
    // `cur_reset_times` counts the used refreshes upwards: 1 used of 21 reads as 20/21.
    const left = max_reset_times - cur_reset_times;
    this.countdownTxt.innerHTML = `免费刷新：${DateUtil.GetHMS(wait)}<br/>刷新次数：${left}/${max_reset_times}`;
  }

  /** Whether a higher VIP level may bring refreshes, now that there are none left. */
  private get isOfferDue(): boolean {
    const { shop } = this.front;
    // Free refreshes come first, then the counted ones. With 0 free and 21 of 21 used the offer is
    // due, unless the player already has the highest VIP level.
    if (!shop || shop.free_reset_times > 0 || shop.cur_reset_times < shop.max_reset_times) return false;
    return roleState.vipLevel < PaymentDataCenter.maxVipLevel;
  }

  private refreshGoods(): void {
    if (this.isOfferDue) {
      TipsUtil.showVipDialog(PaymentDataCenter.SHOP_RESET_TIMES, '已经是最高上限');
      return;
    }
    GameSoundManager.instance.musicIdPlay(MusicUtil.OTHER_SHOP_RESET);
    ShopDataCenter.instance.m_shop_reset_tos(this.front.shopId);
  }

  override getShowItemID1(): number {
    return this.front.currencies[0];
  }

  override getShowItemID2(): number {
    return this.front.currencies[1];
  }
}

/** Tells when the shop for tallies opens. */
function noticeOf({ next_open_days }: ShopVO): string {
  // Without a number of days ahead the notice names none; with 3 it says that the shop opens in 3
  // days.
  if (next_open_days <= 0) return '在【限时任务】开启期间兑换各种豪礼，敬请期待喔~！';
  const days = ColorUtil.GetColorHtml(next_open_days, ColorUtil.TOTAL_GREEN);
  return `商店将于${days}天后开启；在【限时活动】开启期间兑换各种豪礼，敬请期待喔~！`;
}
