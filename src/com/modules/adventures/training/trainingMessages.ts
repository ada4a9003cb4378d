import { int32, listOf, message, spending } from '#core/net/codec';
import { p_item, p_kv } from '#core/net/sharedRecords';

export class m_training_info_tos extends message(92, 11776) {}

/** `today_pass` 0: nothing cleared today. `list`: nation and passes cleared. */
export class m_training_info_toc extends message(92, 11776, {
  cur_id: int32,
  remain_fetch_times: int32,
  remain_refresh_times: int32,
  lottery_times: int32,
  today_pass: int32,
  cost: p_item,
  list: listOf(p_kv),
}) {}

/** `op_type`: 0 draw, 1 refresh. */
export class m_training_operate_tos extends spending(92, 11778, { op_type: int32 }) {}

/** `op_type` as in the request. */
export class m_training_operate_toc extends message(92, 11778, {
  op_type: int32,
  cur_id: int32,
  remain_fetch_times: int32,
  remain_refresh_times: int32,
  lottery_times: int32,
  cost: p_item,
}) {}
