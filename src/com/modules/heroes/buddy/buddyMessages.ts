import { int16, int32, listOf, message, spending } from '#core/net/codec';

export class m_buddy_info_toc extends message(121, 15488, { level: int32, score: int32, active_list: listOf(int32) }) {}

/** `op_type`: 1 activates fate `buddy_id`, 2 raises the level. */
export class m_buddy_operate_tos extends spending(121, 15489, { op_type: int16, buddy_id: int32 }) {}

/** `op_type` as in the request. */
export class m_buddy_operate_toc extends message(121, 15489, { op_type: int16, buddy_id: int32, level: int32 }) {}
