/*
 * Describes the messages about shops that open after a defeat. The server sends 9728 and 9729
 * unasked; for goods and purchases, a request and its answer share their numbers.
 */
import { int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_item, p_kv } from '#core/net/sharedRecords';

/** `open_list`: shop and closing time. */
export class m_failed_shop_open_toc extends message(76, 9728, { open_list: listOf(p_kv) }) {}

/** `open_list` is a single pair: shop and closing time. */
export class m_failed_shop_update_toc extends message(76, 9729, { open_list: p_kv }) {}

/**
 * The answer repeats `shop_id`, by which dialogs tell whether it is meant for them.
 */
export class m_failed_shop_info_tos extends message(76, 9730, { shop_id: int16 }) {}

/** `discount`: percent of the full price. */
export class p_failed_shop_item extends record({
  item_id: int32,
  price_type: int16,
  show_price: int32,
  price: int32,
  discount: int16,
  buy_num: int16,
  max_num: int16,
  gains: p_item,
}) {}

export class m_failed_shop_info_toc extends message(76, 9730, {
  shop_id: int16,
  end_time: int32,
  item_list: listOf(p_failed_shop_item),
}) {}

export class m_failed_shop_buy_tos extends spending(76, 9731, { shop_id: int16, item_id: int32 }) {}

/**
 * Returns the whole record with its new `buy_num`, so the list needn't be requested again.
 */
export class m_failed_shop_buy_toc extends message(76, 9731, { shop_id: int16, item: p_failed_shop_item }) {}
