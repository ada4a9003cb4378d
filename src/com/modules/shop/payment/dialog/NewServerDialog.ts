/*
 * Lists the packs of one payment shop with a countdown to the end of their sale. Opening asks the
 * server for the newest list and at once draws what the client already knows, so `Refresh` has to
 * cope with packs that aren't known yet. It runs again when the time is over.
 */
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { NewServerDialogUI } from '#res/payment/NewServerDialogUI';
import { TimeLeft } from '#ui/controls/TimeLeft';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';
import { PaymentVO } from '../PaymentVO.ts';
import { NewServerGiftItem } from '../view/NewServerGiftItem.ts';

const { KEY_NEWSERVER_SHOP } = PaymentVO;

/** Packs that only a new server has, and only in its first days. */
export class NewServerDialog extends NewServerDialogUI {
  private packs!: UIList<NewServerGiftItem>;
  private timeLeft!: TimeLeft;

  protected override initData(): void {
    this.resName = UrlConfig.NWE_SERVER_RES;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.packs = UIList.SetUIList(this, this.listBox, NewServerGiftItem);
    this.packs.SetSpace(0, 10);
    this.timeLeft = new TimeLeft(this, this.timeTxt);
  }

  override onOpen(): void {
    const payment = PaymentDataCenter.instance;
    payment.isOpenRedPoint(KEY_NEWSERVER_SHOP);
    payment.m_payment_shop_info_tos(KEY_NEWSERVER_SHOP);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { timeOfNewServer: end } = PaymentDataCenter.instance;
    const packs = PaymentDataCenter.instance.getPaymentVoByID(KEY_NEWSERVER_SHOP)?.list;
    // An unknown shop gives undefined and keeps the dialog open with an empty list. Only a known
    // list of length 0 ends the offer.
    if (packs?.length === 0) {
      TipsUtil.showTips('活动已结束');
      this.close();
      return;
    }
    this.packs.array = packs ?? [];
    this.timeLeft.show(end);
    // Draws the packs as ended when their time is over.
    const left = secondsUntil(end);
    // The end is in seconds and the timer in milliseconds: 2 seconds left become 2000. Without the
    // check, an end already past would make `Refresh` call itself again and again.
    if (left > 0) this.timer.once(left * 1000, this, this.Refresh);
  }
}
