/*
 * Declares what client and server tell each other about shops and quick shops. Classes ending in
 * `_tos` go to the server, those ending in `_toc` come from it, and a request can share its pair
 * of numbers with its answer. Requests that cost the player something extend `spending` instead of
 * `message`.
 */
import { int16, int32, listOf, message, record, spending, string } from '#core/net/codec';
import { p_shop_item } from '#core/net/sharedRecords';

export class m_shop_info_tos extends message(36, 4608, { shop_id: int32 }) {}

/** `type`: the currency of a refresh; 0 means that there is none. `next_open_days` 0: open. */
export class m_shop_info_toc extends message(36, 4608, {
  shop_id: int32,
  shop_type: int32,
  type: int16,
  reset_price: int32,
  free_reset_times: int16,
  max_free_reset_times: int16,
  next_free_time: int32,
  cur_reset_times: int32,
  max_reset_times: int16,
  other_params: int32,
  next_open_days: int32,
  luxury_times: int16,
  max_luxury_times: int16,
  item_list: listOf(p_shop_item),
}) {}

/**
 * Names the goods by `goods_id` without the item. If another item has come under the same
 * `goods_id` meanwhile, the message can't tell which one the player meant, so the client has to
 * notice the exchange before sending.
 */
export class m_shop_buy_tos extends spending(36, 4609, { shop_id: int32, goods_id: int32, buy_num: int32 }) {}

export class m_shop_buy_toc extends message(36, 4609, { shop_id: int32 }) {}

/**
 * Brings the new state of a single piece of goods, whereas `m_shop_info_toc` brings the whole
 * list.
 */
export class m_shop_update_toc extends message(36, 4610, { shop_id: int32, item: p_shop_item }) {}

/** Answered by `m_shop_info_toc`. */
export class m_shop_reset_tos extends spending(36, 4611, { shop_id: int32 }) {}

export class m_quick_shop_info_tos extends message(131, 16768, { item_id: int32 }) {}

export class p_quick_shop extends record({
  gift_id: int32,
  gift_item_id: int32,
  buy_num: int32,
  max_num: int32,
  cost_type: int32,
  cost_val: int32,
  gain_num: int32,
  gift_name: string,
}) {}

export class m_quick_shop_info_toc extends message(131, 16768, { item_id: int32, shop_items: listOf(p_quick_shop) }) {}

/** Answered by `m_quick_shop_info_toc`. */
export class m_quick_shop_buy_tos extends spending(131, 16769, { item_id: int32, gift_id: int32 }) {}

/** `free_items`: item types with a free offer. */
export class m_quick_shop_tips_toc extends message(131, 16770, { free_items: listOf(int32) }) {}
