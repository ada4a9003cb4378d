import type { p_payment_shop_item } from '#core/net/sharedRecords';
import { PaymentItemVO } from './PaymentItemVO.ts';
import type { m_daily_gift_info_toc, m_payment_shop_info_toc } from './paymentMessages.ts';

/** Which page of the payment panel opens. Every field may be left out. */
export interface PaymentParam {
  /** The tab: a business type, or the id of the shop for gold. */
  readonly child_id?: number;
  /** On the VIP tab: the level to choose. Links may add hundreds to the number. */
  readonly grandchildId?: number;
  /** On the VIP tab: the level that another screen has sent the player to. It is lit. */
  readonly target_eff_condition?: number;
  /** In the shop for gold: the type of the item that the player has come to buy. */
  readonly type_id?: number;
}

const packsOfDay = 3;

/** One of the shops in which players pay with money. */
export class PaymentVO {
  // The business types of the shops, as the server numbers them.
  static readonly KEY_RECHARGE_SHOP = 8001;
  /** The packs of the day, also as a bundle for several days. */
  static readonly KEY_EVERYDAY_SHOP = 8002;
  static readonly KEY_NEWSERVER_SHOP = 8003;
  static readonly KEY_PRIVILEGE_SHOP = 8004;
  /** The pack on the screen with the ways to grow stronger. */
  static readonly KEY_30_PREFERENTIAL_SHOP = 8005;
  /** The VIP levels and what they bring. */
  static readonly KEY_SVIP_SHOP = 8006;
  static readonly KEY_PREPARE_SHOP = 8007;
  static readonly KEY_FIRST_PAY_SHOP = 8008;
  /** The reward for the daily code of the players' group. */
  static readonly KEY_DAILY_AD_CODE = 8009;
  /** Packs that can be bought again each week or month. */
  static readonly KEY_WELFARE_WEEK = 8101;
  static readonly KEY_WELFARE_MONTH = 8102;
  static readonly KEY_WELFARE_GRAIN = 8103;
  static readonly KEY_RIDE_SHOP = 8104;
  static readonly CSGD_WAR_GIFT = 8105;
  static readonly KEY_FUNDS_128_SHOP = 9001;
  static readonly KEY_FUNDS_328_SHOP = 9002;

  key = 0;
  /** The end of the offers in server seconds. For the packs of the day: the end of the bundle, 0 without one. */
  end_time = 0;
  /** In the order of the server. */
  list: readonly PaymentItemVO[] = [];
  /** Today's share of the bundle has been taken. */
  isFetch = false;
  private buyDays = 0;
  private bundlePrice = 0;

  setInfo(info: m_payment_shop_info_toc | m_daily_gift_info_toc, key: number): void {
    this.key = key;
    this.end_time = info.end_time;
    this.list = info.list.map((record) => PaymentItemVO.newInstance(record, key));
    if (!('is_fetch' in info)) return;
    this.isFetch = info.is_fetch;
    this.buyDays = info.buy_days;
    this.bundlePrice = info.auto_buy_price;
  }

  updateInfo(record: p_payment_shop_item): void {
    for (const pack of this.list) if (pack.item_id === record.item_id) pack.updateInstance(record, this.key);
  }

  getItemVo(itemId: number): PaymentItemVO | undefined {
    return this.list.findLast(({ item_id }) => item_id === itemId);
  }

  // ---- the bundle: what was bought today counts towards it ----

  private get soldOut(): readonly PaymentItemVO[] {
    return this.list.filter(({ isCanBuy }) => !isCanBuy);
  }

  get autoPrice(): number {
    return this.soldOut.reduce((rest, { price }) => rest - price, this.bundlePrice);
  }

  get auto_buy_days(): number {
    return this.soldOut.length >= packsOfDay ? this.buyDays - 1 : this.buyDays;
  }
}
