/*
 * Defines the messages and records by which client and server exchange the gathering's state, its
 * exchanges, swap offers and shop. Names ending in tos are requests and those in toc are the
 * server's messages; a request and its answer share both numbers, as the two for swap info do with
 * 128 and 16386. The order of the fields belongs to the format.
 */
import { byte, float64, int32, listOf, message, record, spending, string } from '#core/net/codec';
import { p_item, p_shop_item } from '#core/net/sharedRecords';

export class p_gather_exchange extends record({
  id: int32,
  reward_id: int32,
  remain_times: int32,
  rewards: listOf(p_item),
}) {}

/** `end_time` 0 leaves the known end as it is. */
export class m_gather_activity_info_toc extends message(128, 16384, {
  end_time: float64,
  exchange_list: listOf(p_gather_exchange),
}) {}

/** `rid` is the `reward_id` of the chosen exchange. */
export class m_gather_activity_exchange_tos extends spending(128, 16385, { id: int32, rid: int32 }) {}

/**
 * Carries no fields: the numbers alone ask for the list of offers.
 */
export class m_gather_activity_swap_info_tos extends message(128, 16386) {}

/** Offers `item_id` for `target_id`. */
export class p_gather_swap extends record({ role_id: float64, item_id: int32, target_id: int32, role_name: string }) {}

/**
 * Has to stand below p_gather_swap, because the class is used as soon as the module is evaluated.
 */
export class m_gather_activity_swap_info_toc extends message(128, 16386, { list: listOf(p_gather_swap) }) {}

/** `op_type`: 1 accept, 2 withdraw, 3 publish an offer of one's own (`owner_id` 0). */
export class m_gather_activity_swap_op_tos extends spending(128, 16387, {
  op_type: byte,
  owner_id: float64,
  item_id: int32,
  target_id: int32,
}) {}

/**
 * Returns just the kind of operation, so the list of offers has to come by its own message.
 */
export class m_gather_activity_swap_op_toc extends message(128, 16387, { op_type: byte }) {}

export class p_gather_activity_shop extends record({
  shop_id: int32,
  shop_type: int32,
  shop_item_list: listOf(p_shop_item),
}) {}

export class m_gather_activity_shop_toc extends message(128, 16388, {
  type: int32,
  time: float64,
  theme_type: int32,
  rewards: listOf(p_item),
  info: p_gather_activity_shop,
}) {}
