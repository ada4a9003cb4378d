/*
 * Shows one payment shop's packs with a poster and a countdown; the weekly and monthly tabs share
 * it. onParameter has to set the shop before Refresh reads it. The view sends no request itself:
 * TeHuiShopDialog asks for the packs when their tab is first selected.
 */
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { CommonQQDiamonShow } from '#modules/rewards/qqGame/CommonQQDiamonShow';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { packList, showPacks } from '#modules/shop/payment/packList';
import type { WelfareGiftByTimeItem } from '#modules/shop/payment/WelfareGiftByTimeItem';
import { WelfareGiftByTimeViewUI } from '#res/teHuiShop/WelfareGiftByTimeViewUI';
import { TimeLeft } from '#ui/controls/TimeLeft';
import type { UIList } from '#ui/lists/UIList';

/** The packs of a shop, and when they begin anew. */
export class WelfareGiftByTimeView extends WelfareGiftByTimeViewUI {
  private shop!: number;
  private packs!: UIList<WelfareGiftByTimeItem>;
  private timeLeft!: TimeLeft;

  protected override initUI(): void {
    CommonQQDiamonShow.newInstance(this.listBox);
    this.packs = packList(this, this.listBox);
    this.timeLeft = new TimeLeft(this, this.labTime);
  }

  onParameter(shop: number): void {
    this.shop = shop;
    // Only the monthly shop has its own poster; any other id gets the weekly one.
    const poster = shop === PaymentVO.KEY_WELFARE_MONTH ? 'monthOffers' : 'weekOffers';
    this.imgBg.skin = UrlConfig.getResUIUrl('events', `${poster}.png`);
  }

  protected override Refresh(): void {
    showPacks(this.packs, this.shop);
    // While nothing is known of the shop, the end passed to the countdown is 0.
    const end = PaymentDataCenter.instance.getPaymentVoByID(this.shop)?.end_time ?? 0;
    this.timeLeft.show(end, '重置时间：', '', DateUtil.TYPE_HMS_UNITS);
  }
}
