import { bool, byte, float64, forGood, int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_item, p_kv, p_kv3, p_pre_fight_event } from '#core/net/sharedRecords';

export class m_climb_tower_info_tos extends message(42, 5376) {}

/** `pass_status`: pass and difficulty cleared (1 simple, 2 normal, 3 hard). `floor_reward_id` 0: no chest waits. */
export class m_climb_tower_info_toc extends message(42, 5376, {
  cur_pass: int32,
  cur_star: int32,
  remain_star: int32,
  week_star: int32,
  history_week_star: int32,
  reset_times: int16,
  max_reset_times: int16,
  failed_times: int16,
  max_failed_times: int16,
  floor_reward_id: int32,
  history_max_pass: int32,
  is_finish: bool,
  pass_status: listOf(p_kv),
  attr_list: listOf(p_kv),
  floor_attr: listOf(p_kv3),
  floor_reward_list: listOf(p_kv),
  event_list: listOf(p_pre_fight_event),
}) {}

/** `type`: 1 simple, 2 normal, 3 hard. `is_fight_pass`: decided without being played. */
export class m_climb_tower_fight_result_toc extends message(42, 5377, {
  is_success: bool,
  is_fight_pass: bool,
  new_pass: int32,
  type: byte,
  old_rank: int32,
  new_rank: int32,
  privilege_id: int16,
  rewards: listOf(p_item),
}) {}

/** `sweep_type`: 0 this floor, 1 every pass with three stars, 2 up to the best pass. */
export class m_climb_tower_sweep_tos extends spending(42, 5378, { sweep_type: byte }) {}

/** `sweep_type` as in the request. */
export class m_climb_tower_sweep_toc extends message(42, 5378, {
  sweep_type: byte,
  old_pass: int32,
  new_pass: int32,
  rewards: listOf(p_item),
}) {}

/** `star`: what the bonus costs. */
export class m_climb_tower_attr_tos extends spending(42, 5379, { star: int32 }) {
  /** Each floor sells only one bonus: while one is being bought, no other request goes out. */
  override isOneAtATime(): boolean {
    return true;
  }
}

export class m_climb_tower_attr_toc extends message(42, 5379, { star: int32 }) {}

export class m_climb_tower_reward_tos extends spending(42, 5380) {}

export class m_climb_tower_reward_toc extends message(42, 5380) {}

export class m_climb_tower_reset_tos extends forGood(42, 5381) {}

export class m_climb_tower_reset_toc extends message(42, 5381) {}

export class m_climb_tower_power_tos extends message(42, 5382, { new_pass: int32 }) {}

/** `pass_power`: one for each difficulty. */
export class m_climb_tower_power_toc extends message(42, 5382, { new_pass: int32, pass_power: listOf(float64) }) {}
