import { float64, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_item, p_kv3, p_shop_item, p_simp_mission } from '#core/net/sharedRecords';

export class p_hunt_activity_shop extends record({
  shop_id: int32,
  shop_type: int32,
  shop_item_list: listOf(p_shop_item),
}) {}

/** `box_list`: box, its kind, and whether it is opened (2) or not (1). */
export class p_hunt_activity_box extends record({
  box_reset_cost: p_item,
  rewards: listOf(p_item),
  box_list: listOf(p_kv3),
}) {}

export class p_hunt_activity_info extends record({
  shop_list: p_hunt_activity_shop,
  box_list: p_hunt_activity_box,
  mission_list: listOf(p_simp_mission),
}) {}

/** `type`: the tab. */
export class m_hunt_activity_info_toc extends message(90, 11520, {
  type: int32,
  time: float64,
  theme_type: int32,
  rewards: listOf(p_item),
  info: p_hunt_activity_info,
}) {}

/**
 * `id` by `type`: 10202 a mission, 10203 a box (999 all, 0 new boxes), 10201 and 10204 a shop, with goods and count
 * in `param` and `num`.
 */
export class m_hunt_activity_fetch_tos extends spending(90, 11521, {
  type: int32,
  id: int32,
  param: int32,
  num: int32,
}) {}

export class m_hunt_activity_box_reward_toc extends message(90, 11522, { fetch_rewards: listOf(p_item) }) {}
