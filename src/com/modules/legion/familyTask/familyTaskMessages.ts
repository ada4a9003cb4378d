import { byte, claiming, float64, int16, int32, listOf, message, record, spending, string } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

export class m_family_task_info_tos extends message(48, 6144) {}

/** `free_type` 1: a free attempt is left. `target_list`: members who got a gift. */
export class p_family_task extends record({
  type_id: int16,
  free_type: byte,
  status: byte,
  progress: int32,
  remain_fetch_times: int32,
  target_list: listOf(float64),
  give_list: listOf(string),
}) {}

/** `fetch_gift_list`: scores whose gifts are taken. */
export class m_family_task_info_toc extends message(48, 6144, {
  sum_score: int32,
  fetch_gift_list: listOf(int16),
  task_list: listOf(p_family_task),
}) {}

export class m_family_task_update_toc extends message(48, 6145, { update: p_family_task }) {}

/** `type_id`: 101 donation, 102 gift to `target_id`. */
export class m_family_task_do_tos extends spending(48, 6146, { type_id: int16, target_id: float64 }) {}

export class m_family_task_do_toc extends message(48, 6146, {
  type_id: int16,
  target_id: float64,
  target_name: string,
  items: listOf(p_item),
}) {}

/** `op_type`: 1 claims the reward, 2 collects the gifts received. */
export class m_family_task_op_tos extends claiming(48, 6147, { type_id: int16, op_type: byte }) {}

export class m_family_task_op_toc extends message(48, 6147) {}

export class m_family_task_reward_tos extends claiming(48, 6148, { type_id: int16 }) {}

export class m_family_task_gift_tos extends claiming(48, 6149, { gift_score: int32 }) {}

export class m_family_task_gift_toc extends message(48, 6149, { fetched_gift_scores: listOf(int32) }) {}
