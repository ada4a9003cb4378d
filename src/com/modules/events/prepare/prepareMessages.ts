import { float64, int16, int32, keeping, listOf, message, record, spending } from '#core/net/codec';
import { p_item, p_kv, p_kv3, p_simp_mission } from '#core/net/sharedRecords';

/** `status`: anything but 0 is signed in. */
export class m_armament_activity_sign_toc extends message(98, 12544, {
  status: int16,
  end_time: int32,
  rewards: listOf(p_item),
}) {}

/** `type`: low or senior. */
export class p_armament_activity_sacrifice extends record({
  type: int16,
  free_times: int32,
  add_score: int32,
  cost: p_item,
  rewards: listOf(p_item),
}) {}

/**
 * `global_status` and `self_status`: stage and state (1 can be taken). `drop_list`: offering (1 low, 2 senior), found
 * today, at most.
 */
export class m_armament_activity_sacrifice_toc extends message(98, 12545, {
  global_score: float64,
  self_score: float64,
  end_time: int32,
  global_status: listOf(p_kv),
  list: listOf(p_armament_activity_sacrifice),
  self_status: listOf(p_kv),
  drop_list: listOf(p_kv3),
}) {}

/** `op_type`: 0 sacrifice of kind `id`, 1 own stage, 2 server-wide stage. */
export class m_armament_activity_sacrifice_op_tos extends spending(98, 12546, { op_type: int16, id: int32 }) {}

/** `type`: 10501 sign in, 10503 mission `id`, 10504 as many draws as `id` says. */
export class m_armament_activity_fetch_tos extends spending(98, 12547, { type: int32, id: int32 }) {}

/** `type` as in the request. */
export class m_armament_activity_fetch_toc extends message(98, 12547, {
  type: int32,
  id: int32,
  gains: listOf(p_item),
}) {}

export class m_armament_activity_mission_toc extends message(98, 12548, {
  end_time: int32,
  mission: listOf(p_simp_mission),
}) {}

export class p_armament_activity_lottery extends record({ id: int16, rewards: listOf(p_item) }) {}

/** `remind_times`: draws until a rare reward is certain. */
export class m_armament_activity_lottery_toc extends message(98, 12549, {
  chose_id: int32,
  end_time: int32,
  remind_times: int32,
  rare_rewards: listOf(p_armament_activity_lottery),
  show_rewards: listOf(p_item),
  cost: p_item,
}) {}

export class m_armament_activity_lottery_chose_tos extends keeping(98, 12550, { chose_id: int32 }) {}

/** `global_status`: stage and state (1 can be taken). */
export class m_armament_activity_sacrifice_score_toc extends message(98, 12551, {
  global_score: int32,
  global_status: listOf(p_kv),
}) {}
