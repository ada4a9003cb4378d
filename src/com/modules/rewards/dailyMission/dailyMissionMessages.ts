/*
 * Defines two requests about daily missions and their answers; each request shares its pair of
 * numbers with its answer, and scores travel as `int16`.
 */
import { claiming, int16, listOf, message } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';

export class m_daily_mission_info_tos extends message(32, 4096) {}

export class m_daily_mission_info_toc extends message(32, 4096, {
  daily_score: int16,
  fetched_score_gifts: listOf(int16),
  mission_list: listOf(p_simp_mission),
}) {}

export class m_daily_mission_gift_tos extends claiming(32, 4097, { score: int16 }) {}

export class m_daily_mission_gift_toc extends message(32, 4097, { fetched_gift_scores: listOf(int16) }) {}
