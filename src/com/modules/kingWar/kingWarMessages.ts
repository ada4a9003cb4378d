import { bool, int16, int32, listOf, message } from '#core/net/codec';
import { p_war_family_info } from '#core/net/sharedRecords';

/** Status a KingWarState; `time`: countdown end in seconds; `family_id` 0 none. */
export class m_king_match_status_toc extends message(115, 14720, {
  status: int16,
  round: int32,
  time: int32,
  start_time: int32,
  is_fighting: bool,
  lose_door_list: listOf(int32),
  king_family: p_war_family_info,
  win_family: p_war_family_info,
}) {}

export class m_king_match_info_tos extends message(115, 14721) {}

export class m_king_match_info_toc extends message(115, 14721, {
  round: int32,
  score: int32,
  family_score: int32,
  is_join: bool,
  fetch_list: listOf(int32),
  family_fetch_list: listOf(int32),
}) {}

/** `type` 0 own, 1 legion reward. */
export class m_king_match_fetch_tos extends message(115, 14722, { type: int32, id: int32 }) {}

/** `type` 0 own, else legion rewards. */
export class m_king_match_fetch_toc extends message(115, 14722, { type: int32, update_list: listOf(int32) }) {}
