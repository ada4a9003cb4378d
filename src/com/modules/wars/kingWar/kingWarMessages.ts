import { bool, claiming, int16, int32, listOf, message } from '#core/net/codec';
import { p_war_family_info } from '#core/net/sharedRecords';

/** `status`: a `KingWarState`. `time`: when the present phase ends. A legion with `family_id` 0 stands for none. */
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

/** `type`: 0 own reward, 1 the legion's. */
export class m_king_match_fetch_tos extends claiming(115, 14722, { type: int32, id: int32 }) {}

/** `type`: 0 own rewards, else the legion's. */
export class m_king_match_fetch_toc extends message(115, 14722, { type: int32, update_list: listOf(int32) }) {}
