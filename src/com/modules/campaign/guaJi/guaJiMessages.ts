import { bool, byte, claiming, int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_fight_stats, p_item, p_kv } from '#core/net/sharedRecords';

export class m_main_battle_info_tos extends message(39, 4992) {}

/**
 * `auto_pass_status`: 0 idle, 1 running, 2 rewards wait. `pass_status`: pass and state of its reward (1 can be taken,
 * 2 taken).
 */
export class m_main_battle_info_toc extends message(39, 4992, {
  cur_pass: int32,
  need_new_chapter: bool,
  auto_pass_status: byte,
  auto_start_time: int32,
  auto_reach_pass: int32,
  auto_end_pass: int32,
  auto_max_pass: int32,
  mission_status: bool,
  pass_status: listOf(p_kv),
}) {}

/** `is_fight_pass`: decided without being played. */
export class m_main_battle_fight_result_toc extends message(39, 4993, {
  is_success: bool,
  is_fight_pass: bool,
  stats: listOf(p_fight_stats),
  gains: listOf(p_item),
}) {}

/** Opens the next chapter. Answered by `m_main_battle_info_toc`. */
export class m_main_battle_next_tos extends message(39, 4994) {}

export class m_main_battle_fetch_pass_tos extends claiming(39, 4995, { pass: int32, is_show_reward: bool }) {}

export class m_main_battle_fetch_pass_toc extends message(39, 4995, { pass: int32, is_show_reward: bool }) {}

/** What automatic pushing is asked for, or told: the `op_type`. */
export const PushingWork = { Start: 1, Stop: 2, Claim: 3, EndAtGoal: 4 } as const;

export class m_main_battle_auto_pass_tos extends spending(39, 4996, { op_type: byte }) {}

/** `auto_pass_status`: 0 idle, 1 running, 2 rewards wait. */
export class m_main_battle_auto_pass_toc extends message(39, 4996, {
  op_type: byte,
  auto_pass_status: byte,
  auto_start_time: int32,
}) {}

export class m_main_battle_mission_info_tos extends message(39, 4997) {}

/** `mission_status`: mission and state (0 running, 1 can be claimed, 2 all done). */
export class m_main_battle_mission_info_toc extends message(39, 4997, { mission_status: p_kv }) {}

export class m_main_battle_mission_fetch_tos extends claiming(39, 4998, { id: int32 }) {}

/** `pass_status`: chapter and state of its reward (1 can be taken, 2 taken). */
export class m_main_battle_chapter_info_toc extends message(39, 4999, {
  list: listOf(p_kv),
  pass_status: listOf(p_kv),
}) {}

/** `id` 0: every chapter whose reward waits. */
export class m_main_battle_chapter_fetch_tos extends claiming(39, 5000, { id: int32 }) {}

/** Whether the mission is done that the next pass asks for. */
export class m_main_battle_mission_status_toc extends message(39, 5001, { mission_status: bool }) {}

/** `rewards_times`: minutes saved up. `free_quick_times` and `buy_quick_times`: left and in all. */
export class m_hanging_info_toc extends message(50, 6400, {
  start_time: int32,
  max_duration: int32,
  cost_gold: int32,
  rewards_times: int32,
  is_activity: bool,
  free_quick_times: p_kv,
  buy_quick_times: p_kv,
}) {}

export class m_hanging_reward_tos extends spending(50, 6401) {}

/** `rewards_times`: in minutes. */
export class m_hanging_reward_toc extends message(50, 6401, {
  rewards_times: int32,
  privilege_id: int16,
  gains: listOf(p_item),
}) {}

export class m_hanging_quick_tos extends spending(50, 6402) {}

/** `rewards_times`: in minutes. */
export class m_hanging_quick_toc extends message(50, 6402, {
  rewards_times: int32,
  privilege_id: int16,
  gains: listOf(p_item),
}) {}
