/*
 * Defines the festival's messages: one request covers the actions of its parts, told apart by
 * act_type and op_type, and the others bring state from the server.
 */
import { int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_activity_exam, p_activity_time, p_item, p_kv_reward, p_score_gift } from '#core/net/sharedRecords';

export class m_spring_act_info_toc extends message(140, 17920, {
  today_id: int32,
  acc_days: int32,
  signed_days: listOf(int16),
  fetch_list: listOf(int32),
  end_time: p_activity_time,
  boss_rewards: listOf(p_item),
  all_sign_rewards: listOf(p_kv_reward),
}) {}

/**
 * `op_type`: 1 sign day `id1`, 2 gift of score `id1`, 11 fight the Nian monster, 21 answer `id2` to riddle `id1`, 22
 * answer by itself.
 */
export class m_spring_act_op_tos extends spending(140, 17921, {
  act_type: int32,
  op_type: int16,
  id1: int32,
  id2: int32,
}) {}

export class m_spring_act_gift_toc extends message(140, 17922, { act_type: int32, score_gift: p_score_gift }) {}

export class m_spring_act_exam_list_toc extends message(140, 17923, {
  remain_auto_times: int16,
  exam_list: listOf(p_activity_exam),
}) {}

/**
 * The result is the riddle's full record, so a listener can match it by id and read the recorded
 * choice from it.
 */
export class m_spring_act_exam_answer_toc extends message(140, 17924, {
  op_type: int16,
  remain_auto_times: int16,
  result: p_activity_exam,
}) {}
