/*
 * Declares the records that the arena exchanges over the network, as field lists handed to the
 * codec's builders. Names ending in `_tos` are requests, those ending in `_toc` are what comes
 * back, and the `p_` records are nested inside them. The messages share the first number, 54, and
 * are told apart by the second, except that the sweep uses 6918 for both its request and its
 * answer.
 */
import {
  bool,
  byte,
  claiming,
  float64,
  int16,
  int32,
  listOf,
  message,
  record,
  spending,
  string,
} from '#core/net/codec';
import { p_fight_stats, p_item, p_role_profile } from '#core/net/sharedRecords';

/** `op_type`: state, opponents, new opponents, log, claim reward `target_id`, claim all. */
export class m_arena_op_tos extends claiming(54, 6912, { op_type: byte, target_id: int32 }) {
  /** Only claims spend something; the other types are questions. */
  override isSpending(): boolean {
    // Counted from 1, the list above makes 5 and 6 the two claims, while 4, the log, still gives
    // false.
    return this.op_type > 4;
  }
}

/** `rank` is 0 while unranked. */
export class m_arena_info_toc extends message(54, 6913, {
  rank: int32,
  free_times: int32,
  bought_times: int32,
  daily_chlg_times: int32,
  week_chlg_times: int32,
  reward_end_time: int32,
  season_end_time: int32,
  has_new_log: bool,
  next_unlock_rank: int32,
  next_unlock_item: int32,
  score: int32,
  fetched_list: listOf(int32),
}) {}

/** Only one field counts, by `update_type`: 1 `bought_times`, 2 `fetched_list`, 3 `has_new_log`, 4 `score`. */
export class m_arena_update_toc extends message(54, 6914, {
  update_type: byte,
  bought_times: int32,
  has_new_log: bool,
  score: int32,
  fetched_list: listOf(int32),
}) {}

/**
 * `role_id` and `power` are `float64`, which keeps whole numbers exact far beyond the range of
 * `int32`.
 */
export class p_arena_role extends record({
  type: byte,
  role_id: float64,
  head: int32,
  appearance: int32,
  score: int32,
  rank: int32,
  power: float64,
  qq_vip: int32,
  role_name: string,
  server_name: string,
}) {}

export class m_arena_list_toc extends message(54, 6915, { my_rank: int32, list: listOf(p_arena_role) }) {}

/** `result`: one of `DuelResult`. */
export class p_arena_pvp_log extends record({
  log_id: int32,
  log_type: int16,
  result: int16,
  log_time: int32,
  score: int32,
  old_rank: int32,
  new_rank: int32,
  enemy: p_role_profile,
  stats: listOf(p_fight_stats),
}) {}

export class m_arena_logs_toc extends message(54, 6916, { logs: listOf(p_arena_pvp_log) }) {}

/** A rank of 0 stands for unranked. */
export class m_arena_fight_result_toc extends message(54, 6917, {
  is_success: bool,
  my_new_rank: int32,
  my_old_rank: int32,
  op_new_rank: int32,
  op_old_rank: int32,
  target_role: p_role_profile,
  gains: listOf(p_item),
}) {}

/** `auto_use`: pays with arena tokens. */
export class m_arena_sweep_tos extends spending(54, 6918, { sweep_type: byte, sweep_times: int16, auto_use: bool }) {}

export class p_sweep_reward extends record({ times: int16, score: int32, rewards: listOf(p_item) }) {}

export class m_arena_sweep_toc extends message(54, 6918, {
  sweep_type: byte,
  sweep_times: int16,
  use_item_cnt: int32,
  rewards: listOf(p_sweep_reward),
}) {}

/**
 * A smaller number is a better rank, so the places won are `his_min_rank - cur_rank`: 500 and 480
 * give 20. A `his_min_rank` of 0 means that there was no earlier rank.
 */
export class m_arena_hint_up_toc extends message(54, 6919, {
  cur_rank: int32,
  his_min_rank: int32,
  reward_gold: int32,
}) {}
