import { byte, int32, message, spending } from '#core/net/codec';

/** `time`: when it ends. */
export class m_cat_activity_info_toc extends message(97, 12416, {
  type: int32,
  time: int32,
  rest_times: int32,
  fetched_sum: int32,
  all_times: int32,
  cost: int32,
  max_fetch: int32,
}) {}

/** `op_type`: 1 roll, 2 the dialog was opened. */
export class m_cat_activity_operate_tos extends spending(97, 12417, { act_type: int32, op_type: byte }) {
  override isSpending(): boolean {
    return this.op_type === 1;
  }

  /** The sum of all gains tells whether the request has been carried out. */
  override isToldByState(): boolean {
    return true;
  }
}
