/*
 * Defines the requests and answers for the star charts, each pair sharing its two numbers; the
 * order of the fields is part of the format.
 */
import { int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_xingtu_info } from '#core/net/sharedRecords';

export class m_xingtu_info_tos extends message(112, 14336) {}

export class m_xingtu_info_toc extends message(112, 14336, {
  reset_cd: int32,
  history_xingtu: int32,
  xingtu_grade: int32,
  list: listOf(p_xingtu_info),
}) {}

/** `op_type`: 0 one point, 1 with all before it, 2 reset. */
export class m_xingtu_upgrade_tos extends spending(112, 14337, { op_type: int16, chapter: int16, id: int32 }) {
  /**
   * True for a reset alone; lighting stars, singly or together, gives false.
   */
  override isForGood(): boolean {
    return this.op_type === 2;
  }
}

/** `op_type` as in the request. */
export class m_xingtu_upgrade_toc extends message(112, 14337, {
  op_type: int16,
  chapter: int16,
  id: int32,
  reset_cd: int32,
  update_list: p_xingtu_info,
}) {}
