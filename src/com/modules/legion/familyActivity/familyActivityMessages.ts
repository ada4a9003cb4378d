/*
 * Defines the activity's two pairs of messages, where a request and its answer share the same
 * numbers. One pair brings the whole state, the other claims the reward for a score and brings
 * back the fetched scores.
 */
import { claiming, int16, int32, listOf, message } from '#core/net/codec';

export class m_family_activity_info_tos extends message(110, 14080) {}

/** `is_open`: anything but 0. */
export class m_family_activity_info_toc extends message(110, 14080, {
  is_open: int16,
  start_time: int32,
  end_time: int32,
  scores: int32,
  my_score: int32,
  mission_type: int16,
  fetched_gift_scores: listOf(int32),
}) {}

export class m_family_activity_fetch_tos extends claiming(110, 14081, { score: int32 }) {}

export class m_family_activity_fetch_toc extends message(110, 14081, { fetched_gift_scores: listOf(int32) }) {}
