import { ActSubType } from '#core/constants/ActSubType';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { LimitTimeActivityViewUI } from '#res/timeActivity/LimitTimeActivityViewUI';
import { UIList } from '#ui/lists/UIList';
import { ActivityPage } from '../ActivityPage.ts';
import { showPoster } from '../showPoster.ts';
import { LimitTimeGiftItem } from '../view/LimitTimeGiftItem.ts';

/** The shops in which the packs of an activity are sold. */
const shops: Readonly<Record<number, number>> = {
  [ActSubType.LIMIT_TIME_GIFT]: ActSubType.LIMIT_TIME_GIFT,
  [ActSubType.PREPARE_GIFT]: PaymentVO.KEY_PREPARE_SHOP,
};

/** Packs that are on offer for a few days only. */
export class LimitTimeGiftView extends ActivityPage(LimitTimeActivityViewUI) {
  static readonly subTypes = Object.keys(shops).map(Number);
  private packs!: UIList<LimitTimeGiftItem>;

  protected override initUI(): void {
    // The list reaches up to the top, as no words stand above it.
    this.boxList.top = this.boxList.bottom;
    this.packs = UIList.SetUIList(this, this.boxList, LimitTimeGiftItem);
    this.packs.keepPlacesBy(({ item_id }) => item_id);
    this.packs.SetSpace(0, 6);
  }

  override onParameter(subType: number, bigType: number): void {
    super.onParameter(subType, bigType);
    showPoster(this, subType);
    PaymentDataCenter.instance.m_payment_shop_info_tos(shops[subType]);
  }

  private get shop() {
    return PaymentDataCenter.instance.getPaymentVoByID(shops[this.subType]);
  }

  protected override get endTime(): number {
    return this.shop?.end_time ?? 0;
  }

  protected override Refresh(): void {
    super.Refresh();
    this.packs.parameter = this.subType;
    this.packs.array = PaymentDataCenter.instance.getSortList(this.shop?.list ?? []);
  }
}
