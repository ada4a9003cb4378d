/*
 * Declares the messages of the fashion activities. The first request brings a list of them, while
 * an update and the answer to a claim bring one whole activity each.
 */
import { bool, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';

export class m_fashion_activity_info_tos extends message(88, 11264) {}

/** `fetched_score`: scores whose rewards are taken. */
export class p_fashion_activity_info extends record({
  big_type: int16,
  end_time: int32,
  score: int32,
  is_finish: bool,
  fetched_score: listOf(int32),
  mission: listOf(p_simp_mission),
}) {}

export class m_fashion_activity_info_toc extends message(88, 11264, { list: listOf(p_fashion_activity_info) }) {}

/**
 * The field mission holds an activity here, whose own field of that name lists the missions.
 */
export class m_fashion_activity_update_toc extends message(88, 11265, { mission: p_fashion_activity_info }) {}

/** `op_type`: 1 reward of mission `id`, 2 of score `id`. */
export class m_fashion_activity_fetch_tos extends spending(88, 11266, { big_type: int16, op_type: int16, id: int32 }) {}

export class m_fashion_activity_fetch_toc extends message(88, 11266, { mission: p_fashion_activity_info }) {}
