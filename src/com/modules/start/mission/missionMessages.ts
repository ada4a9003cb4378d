import { claiming, int32, listOf, message } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';

/** Missions of the activity `big_type`, or with 0 of `mission_type`. */
export class m_simp_mission_list_toc extends message(18, 2304, {
  big_type: int32,
  mission_type: int32,
  mission_list: listOf(p_simp_mission),
}) {}

/** As in the list. Most kinds of mission use `mission`, some `mission_list`. */
export class m_simp_mission_update_toc extends message(18, 2305, {
  big_type: int32,
  mission_type: int32,
  mission: p_simp_mission,
  mission_list: listOf(p_simp_mission),
}) {}

/** `id` 0: every reward of the type that waits. */
export class m_simp_mission_fetch_tos extends claiming(18, 2306, { mission_type: int32, id: int32 }) {}
