import { int16, int32, listOf, message } from '#core/net/codec';

/** Levels whose gift is fetched; levels passed. */
export class m_siegelord_info_toc extends message(144, 18432, {
  fetch_list: listOf(int32),
  pass_fetch_list: listOf(int32),
}) {}

/** `op_type` 0 level gift, 1 pass reward. */
export class m_siegelord_fetch_tos extends message(144, 18433, { id: int32, op_type: int16 }) {}
