import { PaymentVO } from './PaymentVO.ts';
import type { m_daily_ad_code_info_toc, m_payment_shop_info_toc } from './paymentMessages.ts';

/** The shops in which players pay with money. */
export class PaymentDataCenter {
  static readonly instance = new PaymentDataCenter();

  readonly paymentVOList = new Map<number, PaymentVO>();
  /** The daily code of the players' group. */
  dailyAdCodeInfo: m_daily_ad_code_info_toc | null = null;

  setPaymentVOInfo(businessType: number, info: m_payment_shop_info_toc): void {
    const shop = this.paymentVOList.get(businessType) ?? new PaymentVO();
    shop.setInfo(info);
    this.paymentVOList.set(businessType, shop);
  }

  /** The end of the packs for new servers; 0 without them. */
  get timeOfNewServer(): number {
    return this.paymentVOList.get(PaymentVO.KEY_NEWSERVER_SHOP)?.end_time ?? 0;
  }
}
