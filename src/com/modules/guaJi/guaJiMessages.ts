import { bool, byte, int16, int32, listOf, message } from '#core/net/codec';
import { p_fight_stats, p_item, p_kv } from '#core/net/sharedRecords';

export class m_main_battle_info_tos extends message(39, 4992) {}

/** `auto_pass_status` 0 idle, 1 running, 2 rewards waiting; `pass_status` 1 claimable, 2 claimed. */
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

/** `is_fight_pass`: decided without playback. */
export class m_main_battle_fight_result_toc extends message(39, 4993, {
  is_success: bool,
  is_fight_pass: bool,
  stats: listOf(p_fight_stats),
  gains: listOf(p_item),
}) {}

/** Opens the next chapter; answered by `m_main_battle_info_toc`. */
export class m_main_battle_next_tos extends message(39, 4994) {}

export class m_main_battle_fetch_pass_tos extends message(39, 4995, { pass: int32, is_show_reward: bool }) {}

export class m_main_battle_fetch_pass_toc extends message(39, 4995, { pass: int32, is_show_reward: bool }) {}

/** `op_type` 1 start, 2 stop, 3 claim, 4 end pass reached. */
export class m_main_battle_auto_pass_tos extends message(39, 4996, { op_type: byte }) {}

/** Status 0 idle, 1 running, 2 rewards waiting. */
export class m_main_battle_auto_pass_toc extends message(39, 4996, {
  op_type: byte,
  auto_pass_status: byte,
  auto_start_time: int32,
}) {}

export class m_main_battle_mission_info_tos extends message(39, 4997) {}

/** Key mission id; val 0 running, 1 claimable, 2 chain finished. */
export class m_main_battle_mission_info_toc extends message(39, 4997, { mission_status: p_kv }) {}

export class m_main_battle_mission_fetch_tos extends message(39, 4998, { id: int32 }) {}

/** `pass_status` per chapter: 1 claimable, 2 claimed. */
export class m_main_battle_chapter_info_toc extends message(39, 4999, {
  list: listOf(p_kv),
  pass_status: listOf(p_kv),
}) {}

/** `id` 0: all claimable chapters. */
export class m_main_battle_chapter_fetch_tos extends message(39, 5000, { id: int32 }) {}

/** The mission that the next pass needs is done. */
export class m_main_battle_mission_status_toc extends message(39, 5001, { mission_status: bool }) {}

/** `rewards_times` minutes banked; `start_time`, `max_duration` seconds; quick times: key left, val total. */
export class m_hanging_info_toc extends message(50, 6400, {
  start_time: int32,
  max_duration: int32,
  cost_gold: int32,
  rewards_times: int32,
  is_activity: bool,
  free_quick_times: p_kv,
  buy_quick_times: p_kv,
}) {}

export class m_hanging_reward_tos extends message(50, 6401) {}

/** `rewards_times` in minutes. */
export class m_hanging_reward_toc extends message(50, 6401, {
  rewards_times: int32,
  privilege_id: int16,
  gains: listOf(p_item),
}) {}

export class m_hanging_quick_tos extends message(50, 6402) {}

/** `rewards_times` in minutes. */
export class m_hanging_quick_toc extends message(50, 6402, {
  rewards_times: int32,
  privilege_id: int16,
  gains: listOf(p_item),
}) {}
