import { ItemConst } from '#core/constants/ItemConst';
import type { p_item, p_payment_shop_item } from '#core/net/sharedRecords';

/** Whether a pack is sold for money. In versions without payments, such packs are hidden. */
export const costsMoney = ({ price, price_type }: Pick<p_payment_shop_item, 'price' | 'price_type'>) =>
  price > 0 && price_type === PaymentItemVO.YUAN;

/** A pack of a payment shop. Features that get packs by their own messages use it, too. */
export class PaymentItemVO {
  /** The price type of packs that are paid with money. All others are items. */
  static readonly YUAN = 8888;

  /** The business type of its shop. */
  key: number;
  private record: p_payment_shop_item;

  constructor(record: p_payment_shop_item, key: number) {
    this.record = record;
    this.key = key;
  }

  static newInstance(record: p_payment_shop_item, key: number): PaymentItemVO {
    return new PaymentItemVO(record, key);
  }

  /** Takes over the newest record of the server. */
  updateInstance(record: p_payment_shop_item, key: number): this {
    this.record = record;
    this.key = key;
    return this;
  }

  get item_id(): number {
    return this.record.item_id;
  }

  get item_list(): readonly p_item[] {
    return this.record.item_list;
  }

  get sort_id(): number {
    return this.record.sort_id;
  }

  get price_type(): number {
    return this.record.price_type;
  }

  /** The type of the item that the pack costs, or `COST_RMB` for money. */
  get currency(): number {
    return this.price_type === PaymentItemVO.YUAN ? ItemConst.COST_RMB : this.price_type;
  }

  get price(): number {
    return this.record.price;
  }

  /** The value of the contents, which is shown beside the price. */
  get show_price(): number {
    return this.record.show_price[0] ?? 0;
  }

  get show_price2(): number {
    return this.record.show_price[1] ?? 0;
  }

  /** In percent. */
  get discount_value(): number {
    return this.record.discount_value;
  }

  /** In server seconds. */
  get end_time(): number {
    return this.record.end_time;
  }

  // ---- how many ----

  get buy_num(): number {
    return this.record.buy_num;
  }

  get max_buy_num(): number {
    return this.record.max_buy_num;
  }

  get can_buy_num(): number {
    return Math.max(0, this.max_buy_num - this.buy_num);
  }

  get isCanBuy(): boolean {
    return this.buy_num < this.max_buy_num;
  }

  /** Whether the pack can be bought, also where a maximum of 0 means that there is no limit. */
  get isOnSale(): boolean {
    return this.isCanBuy || this.max_buy_num <= 0;
  }

  /** Whether the pack waits to be taken for nothing: then its button has a red point, and so have the ways to it. */
  get isFree(): boolean {
    return this.isOnSale && this.price === 0;
  }
}
