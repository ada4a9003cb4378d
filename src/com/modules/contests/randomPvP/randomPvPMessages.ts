import { byte, float64, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_fight_stats, p_kv, p_role_profile, p_simp_mission } from '#core/net/sharedRecords';

/** `op_type`: state, match, logs, palace of a season; 11 reward of a mission, 12 of a grade. */
export class m_random_pvp_op_tos extends spending(86, 11008, {
  op_type: int16,
  server_type: byte,
  target_id: float64,
}) {
  /** A search is sent only once: a second one would give up the opponent that the first has found. */
  override isSpending(): boolean {
    return this.op_type === 2 || this.isClaim();
  }

  override isClaim(): boolean {
    return this.op_type > 10;
  }
}

export class m_random_pvp_op_toc extends message(86, 11008) {}

/**
 * `fst_season_date` as YYYYMMDD. `grade_rewards`: grade and state (1 can be taken). `op_type` 1: a change of score
 * may be shown.
 */
export class m_random_pvp_info_toc extends message(86, 11009, {
  op_type: int16,
  fst_season_date: int32,
  cur_season: int32,
  season_end_time: int32,
  last_score: int32,
  cur_rank: int32,
  cur_score: int32,
  pvp_grade: int32,
  max_score: int32,
  max_pvp_grade: int32,
  season_pvp_times: int32,
  season_win_times: int32,
  season_list: listOf(int32),
  grade_rewards: listOf(p_kv),
}) {}

/** `result_state`: 1 nothing, 2 searching, 3 opponent found. `first_side`: 1 the player begins, 2 the opponent. */
export class m_random_pvp_match_toc extends message(86, 11010, {
  result_state: int16,
  first_side: byte,
  hero_type_id: int32,
  pk_role: p_role_profile,
}) {}

export class p_random_pvp_peak extends record({
  fight_result: byte,
  lf_profile: p_role_profile,
  rt_profile: p_role_profile,
}) {}

export class m_random_pvp_peak_toc extends message(86, 11011, { server_type: byte, list: listOf(p_random_pvp_peak) }) {}

export class p_random_pvp_palace extends record({ rank: int32, hero_list: listOf(int32), profile: p_role_profile }) {}

/** `season`: its first day, as asked for. `server_type`: 1 own server, 2 zone. */
export class m_random_pvp_palace_toc extends message(86, 11012, {
  server_type: byte,
  season: int32,
  list: listOf(p_random_pvp_palace),
}) {}

/** `result`: one of `DuelResult`. */
export class p_random_pvp_log extends record({
  log_id: int32,
  log_type: int16,
  result: int16,
  log_time: int32,
  add_score: int32,
  enemy: p_role_profile,
  stats: listOf(p_fight_stats),
}) {}

export class m_random_pvp_logs_toc extends message(86, 11013, { list: listOf(p_random_pvp_log) }) {}

export class m_random_pvp_update_toc extends message(86, 11014, {
  op_type: int16,
  target_id: int32,
  mission_list: listOf(p_simp_mission),
  grade_rewards: listOf(p_kv),
}) {}

export class m_random_pvp_new_season_toc extends message(86, 11016, { reset_score: int32, last_rank: int32 }) {}
