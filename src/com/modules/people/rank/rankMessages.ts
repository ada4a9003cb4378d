/*
 * Declares what client and server tell each other about lists, champions and worship. A request
 * and its answer share their pair of numbers, as 23 and 2944 for a list.
 */
import { bool, byte, claiming, float64, int16, listOf, message, record, string } from '#core/net/codec';
import { p_rank_row, p_role_profile } from '#core/net/sharedRecords';

/** `server_type`: 1 own server, 2 server group. */
export class m_ranking_list_tos extends message(23, 2944, { rank_key: int16, server_type: byte }) {}

/** `server_type`: 1 own server, 2 server group. `self_ranking` is 0 while unranked. */
export class m_ranking_list_toc extends message(23, 2944, {
  rank_key: int16,
  server_type: byte,
  self_ranking: int16,
  self_progress: float64,
  yesterday_ranking: int16,
  has_reward: bool,
  ranking_list: listOf(p_rank_row),
}) {}

/**
 * Names no list, as one answer brings the champions of several, each with its own key.
 */
export class m_ranking_simple_tos extends message(23, 2945) {}

/** `king_id` 0: nobody is ranked. */
export class p_rank_simple extends record({
  rank_key: int16,
  king_id: float64,
  sort_val: float64,
  is_worship: bool,
  king_name: string,
  profile: p_role_profile,
}) {}

export class m_ranking_simple_toc extends message(23, 2945, { list: listOf(p_rank_simple) }) {}

export class m_ranking_worship_tos extends claiming(23, 2946, { rank_key: int16 }) {}

/**
 * Has no fields, so it doesn't tell which list the worship was for.
 */
export class m_ranking_worship_toc extends message(23, 2946) {}

export class m_ranking_reward_toc extends message(23, 2947) {}
