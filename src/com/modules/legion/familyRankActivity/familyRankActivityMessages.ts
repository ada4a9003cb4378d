/*
 * Declares what client and server send each other about the race. A request and its answer share
 * their numbers, as with 15232 for the state and 15233 for a reward; the update under 15234 has no
 * request here.
 */
import { claiming, int16, int32, listOf, message } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';

export class m_family_buildup_info_tos extends message(119, 15232) {}

export class m_family_buildup_info_toc extends message(119, 15232, {
  is_open: int16,
  end_time: int32,
  score: int32,
  op_type: int32,
  mission_list: listOf(p_simp_mission),
}) {}

export class m_family_buildup_fetch_tos extends claiming(119, 15233, { mission_id: int32 }) {}

export class m_family_buildup_fetch_toc extends message(119, 15233, { mission: p_simp_mission }) {}

export class m_family_buildup_update_toc extends message(119, 15234, {
  score: int32,
  mission_list: listOf(p_simp_mission),
}) {}
