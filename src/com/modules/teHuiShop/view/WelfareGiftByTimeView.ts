/*
 * Shows the packs of one shop and counts down to their reset. The tab hands in the shop's number
 * through onParameter, on which everything else here depends. The packs are drawn again when the
 * shop's data arrives, while the countdown is also written each second by the view's timer.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { WelfareGiftByTimeViewUI } from '#res/teHuiShop/WelfareGiftByTimeViewUI';
import type { UIList } from '#ui/UIList';
import { CommonQQDiamonShow } from '#widgets/CommonQQDiamonShow';
import { PaymentDataCenter } from '../../payment/PaymentDataCenter.ts';
import { packList, showPacks } from '../packList.ts';
import type { WelfareGiftByTimeItem } from './WelfareGiftByTimeItem.ts';

/** The packs of a shop, and when they begin anew. */
export class WelfareGiftByTimeView extends WelfareGiftByTimeViewUI {
  static override readonly redrawsOn = [ModuleCommand.UPDATE_PAYMENT_SHOP_INFO];

  private shop!: number;
  private packs!: UIList<WelfareGiftByTimeItem>;

  protected override initUI(): void {
    CommonQQDiamonShow.newInstance(this.listBox);
    this.packs = packList(this, this.listBox);
    this.timer.loop(1000, this, this.showTime);
  }

  /**
   * Only keeps the number; the drawing is left to Refresh.
   */
  onParameter(shop: number): void {
    this.shop = shop;
  }

  protected override Refresh(): void {
    showPacks(this.packs, this.shop);
    this.showTime();
  }

  private showTime(): void {
    // Both times are in server seconds: an end at 1000 and a clock at 940 leave 60. An unknown
    // shop counts as ended at 0, so the label stays empty.
    const left = (PaymentDataCenter.instance.getPaymentVoByID(this.shop)?.end_time ?? 0) - roleState.serverTimeSeconds;
    this.labTime.text = left > 0 ? `重置时间：${DateUtil.AutoChooseShowDHMS(left)}` : '';
  }
}
