/*
 * A page of the timed activities that offers the packs of one payment shop. Shop, end time and
 * list are all read anew from PaymentDataCenter, so the page keeps no copy that could grow old. It
 * redraws when the shop's data arrives, and until then it stands there without packs.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LimitTimeActivityViewUI } from '#res/timeActivity/LimitTimeActivityViewUI';
import { UIList } from '#ui/UIList';
import { PaymentDataCenter } from '../../payment/PaymentDataCenter.ts';
import { ActivityPage } from '../ActivityPage.ts';
import { showPoster } from '../showPoster.ts';
import { LimitTimeGiftItem } from '../view/LimitTimeGiftItem.ts';

const giftShop = ActSubType.LIMIT_TIME_GIFT;

/** Packs that are on offer for a few days only. */
export class LimitTimeGiftView extends ActivityPage(LimitTimeActivityViewUI) {
  static readonly subTypes = [giftShop];
  static override readonly redrawsOn = [ModuleCommand.UPDATE_PAYMENT_SHOP_INFO];

  private packs!: UIList<LimitTimeGiftItem>;

  protected override initUI(): void {
    this.packs = UIList.SetUIList(this, this.boxList, LimitTimeGiftItem);
    this.packs.SetRepeat(1, 0);
    this.packs.SetSpace(0, 6);
    this.htmlDesc.innerHTML = '名额有限，售完即止';
    showPoster(this, giftShop);
  }

  /**
   * Undefined until the server has sent this shop; both users below fall back for that case.
   */
  private get shop() {
    return PaymentDataCenter.instance.getPaymentVoByID(giftShop);
  }

  /**
   * In server seconds, for the page that this class is built on; 0 while the shop isn't known.
   */
  protected override get endTime(): number {
    return this.shop?.end_time ?? 0;
  }

  protected override Refresh(): void {
    super.Refresh();
    // Sorted at each redraw, as a purchase can change the order.
    this.packs.array = PaymentDataCenter.instance.getSortList(this.shop?.list ?? []);
  }
}
