import type { m_payment_shop_info_toc } from './paymentMessages.ts';

/** One of the shops in which players pay with money. */
export class PaymentVO {
  // Business types, as the server knows them.
  static readonly KEY_RECHARGE_SHOP = 8001;
  static readonly KEY_EVERYDAY_SHOP = 8002;
  static readonly KEY_NEWSERVER_SHOP = 8003;
  /** The VIP levels and what they bring. */
  static readonly KEY_SVIP_SHOP = 8006;
  /** The daily code of the players' group. */
  static readonly KEY_DAILY_AD_CODE = 8009;

  key = 0;
  /** In server seconds. */
  end_time = 0;

  setInfo({ biz_type, end_time }: m_payment_shop_info_toc): void {
    this.key = biz_type;
    this.end_time = end_time;
  }
}
