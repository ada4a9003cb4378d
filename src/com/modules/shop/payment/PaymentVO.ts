import type { p_payment_shop_item } from '#core/net/sharedRecords';
import { PaymentItemVO } from './PaymentItemVO.ts';
import type { m_daily_gift_info_toc, m_payment_shop_info_toc } from './paymentMessages.ts';

/** Where to begin; all of it may be left out. */
export interface PaymentParam {
  /** The tab: a business type, or the id of the shop for gold. */
  readonly child_id?: number;
  /** On the VIP tab, the level to choose. Links may add hundreds to it. */
  readonly grandchildId?: number;
  /** On the VIP tab, the level that a screen has sent the player to: it shines. */
  readonly target_eff_condition?: number;
  /** In the shop for gold, the item that the player has come to buy. */
  readonly type_id?: number;
}

const packsOfDay = 3;

/** One of the shops in which players pay with money. */
export class PaymentVO {
  // Business types, as the server knows them.
  static readonly KEY_RECHARGE_SHOP = 8001;
  /** The packs of the day, also as a bundle for several days. */
  static readonly KEY_EVERYDAY_SHOP = 8002;
  static readonly KEY_NEWSERVER_SHOP = 8003;
  static readonly KEY_PRIVILEGE_SHOP = 8004;
  /** The pack that is offered beside the ways to grow stronger. */
  static readonly KEY_30_PREFERENTIAL_SHOP = 8005;
  /** The VIP levels and what they bring. */
  static readonly KEY_SVIP_SHOP = 8006;
  static readonly KEY_PREPARE_SHOP = 8007;
  static readonly KEY_FIRST_PAY_SHOP = 8008;
  /** The daily code of the players' group. */
  static readonly KEY_DAILY_AD_CODE = 8009;
  /** Packs that come back, each week or month. */
  static readonly KEY_WELFARE_WEEK = 8101;
  static readonly KEY_WELFARE_MONTH = 8102;
  static readonly KEY_WELFARE_GRAIN = 8103;
  static readonly KEY_RIDE_SHOP = 8104;
  static readonly CSGD_WAR_GIFT = 8105;
  static readonly KEY_FUNDS_128_SHOP = 9001;
  static readonly KEY_FUNDS_328_SHOP = 9002;

  key = 0;
  /** In server seconds. Of the daily packs: when the bundle ends, 0 without one. */
  end_time = 0;
  /** In the order of the server. */
  list: readonly PaymentItemVO[] = [];
  /** Today's share of the bundle is taken. */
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
