/*
 * Request and answer share the same two numbers; only the answer has a field.
 */
import { listOf, message } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';

export class m_achievement_info_tos extends message(46, 5888) {}

export class m_achievement_info_toc extends message(46, 5888, { mission_list: listOf(p_simp_mission) }) {}
