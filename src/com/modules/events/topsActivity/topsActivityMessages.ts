/*
 * Declares the records and messages for races. One message brings a whole race with its missions,
 * leaders and shop, another a single mission of it, and the third asks for an operation on a race.
 */
import { int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_role_profile, p_simp_mission } from '#core/net/sharedRecords';

/** `price` in yuan. */
export class p_tops_activity_item extends record({ item_id: int32, item_num: int32, price: int32, discount: int16 }) {}

/** `act_status`: 0 not begun, 1 running, 2 over. */
export class p_tops_activity extends record({
  act_type: int32,
  act_status: int16,
  end_time: int32,
  close_time: int32,
  buy_num: int32,
  mission: listOf(p_simp_mission),
  top_profiles: listOf(p_role_profile),
  shop_items: listOf(p_tops_activity_item),
}) {}

/**
 * Brings the state of one race, and beside it which race is the current one; the two may differ.
 */
export class m_tops_activity_info_toc extends message(99, 12672, { info: p_tops_activity, cur_act_type: int32 }) {}

export class m_tops_activity_update_toc extends message(99, 12673, { act_type: int32, mission: p_simp_mission }) {}

/** `op_type`: 2 reward of a mission, 3 buys the offer. */
export class m_tops_activity_operate_tos extends spending(99, 12674, { act_type: int32, op_type: int16, id: int32 }) {}
