/*
 * Declares the requests and answers for the VIP missions and their score gifts. A request and its
 * answer share the same pair of numbers, so a change to one pair concerns both classes.
 */
import { claiming, int16, listOf, message } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';

export class m_vip_daily_mission_info_tos extends message(106, 13568) {}

/** `type`: key of `cfg_vip_daily_mission_gift`. */
export class m_vip_daily_mission_info_toc extends message(106, 13568, {
  daily_score: int16,
  type: int16,
  fetched_score_gifts: listOf(int16),
  mission_list: listOf(p_simp_mission),
}) {}

export class m_vip_daily_mission_gift_tos extends claiming(106, 13569, { score: int16 }) {}

export class m_vip_daily_mission_gift_toc extends message(106, 13569, { fetched_gift_scores: listOf(int16) }) {}
