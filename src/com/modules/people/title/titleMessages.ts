import { byte, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';

export class m_title_list_tos extends message(49, 6272) {}

/** `end_time` 0: for ever. */
export class p_title extends record({ id: int32, level: int32, end_time: int32 }) {}

export class m_title_list_toc extends message(49, 6272, { title_list: listOf(p_title) }) {}

/**
 * Wears the title, or takes it off when it is worn. Declared as `spending`, so that a double press doesn't take it off
 * again.
 */
export class m_title_load_tos extends spending(49, 6273, { title_id: int32 }) {}

/** `op_type`: 1 worn, 2 taken off. `title`: id and level. */
export class m_title_load_toc extends message(49, 6273, { op_type: byte, title: p_kv }) {}

/** `update_type`: won, raised or lost. */
export class m_title_update_toc extends message(49, 6274, { update_type: byte, title: p_title }) {}
