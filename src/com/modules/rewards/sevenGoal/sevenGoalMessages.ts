/*
 * Declares the messages of the seven-day goals. A request and its answer share a pair of numbers,
 * as 57 and 7298 do. The info message brings the whole state, while update and fetch answers bring
 * one task, which replaces the stored one with the same id.
 */
import { bool, byte, claiming, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

export class m_seven_goal_info_tos extends message(57, 7296) {}

/** `task_type`: done or bought. */
export class p_seven_goal_info extends record({
  id: int32,
  status: byte,
  cur_progress: int32,
  task_type: byte,
  show_price: int32,
  price: int32,
  rewards: listOf(p_item),
}) {}

/** `finish_num`: the score. */
export class m_seven_goal_info_toc extends message(57, 7296, {
  is_finished: bool,
  create_days: int16,
  end_time: int32,
  close_time: int32,
  finish_num: int32,
  fetched_score_gifts: listOf(int16),
  task_list: listOf(p_seven_goal_info),
}) {}

export class m_seven_goal_update_toc extends message(57, 7297, { task: p_seven_goal_info }) {}

/**
 * One request serves both kinds of task: it takes a reward or pays for an offer.
 */
export class m_seven_goal_fetch_tos extends spending(57, 7298, { id: int32 }) {}

/** `finish_num`: the new score. */
export class m_seven_goal_fetch_toc extends message(57, 7298, { finish_num: int32, task: p_seven_goal_info }) {}

/** `task_num`: the score of the gift. */
export class m_seven_goal_gift_tos extends claiming(57, 7299, { task_num: int16 }) {}

/**
 * Brings all scores whose gifts are taken, not just the latest.
 */
export class m_seven_goal_gift_toc extends message(57, 7299, { fetched_gift_scores: listOf(int16) }) {}
