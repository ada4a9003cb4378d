/*
 * Describes what the server tells of the activity: its whole state, a single entry of the list, or
 * just power and star. The smaller messages repeat fields of the whole state, so these can change
 * alone.
 */
import { float64, int32, listOf, message, record } from '#core/net/codec';
import { p_payment_shop_item } from '#core/net/sharedRecords';

/** Over when neither pack can be bought. */
export class p_hero_up_act_info extends record({
  id: int32,
  shop_id: int32,
  left_item: p_payment_shop_item,
  right_item: p_payment_shop_item,
}) {}

export class m_hero_up_act_info_toc extends message(118, 15104, {
  rewards_id: int32,
  end_time: int32,
  power: float64,
  hero_max_star: int32,
  list: listOf(p_hero_up_act_info),
}) {}

export class m_hero_up_act_update_toc extends message(118, 15105, { info: p_hero_up_act_info }) {}

export class m_hero_up_act_star_toc extends message(118, 15106, { power: float64, hero_max_star: int32 }) {}
