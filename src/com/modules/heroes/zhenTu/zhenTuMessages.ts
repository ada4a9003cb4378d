/*
 * Each request shares its number pair with its reply: the info request, which has no fields, gets
 * a list, and an upgrade gets the one changed entry.
 */
import { int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_zhentu_info } from '#core/net/sharedRecords';

export class m_zhentu_info_tos extends message(81, 10368) {}

export class m_zhentu_info_toc extends message(81, 10368, { list: listOf(p_zhentu_info) }) {}

/** `op_type`: 0 mission, 1 skill, 2 wish list, 3 reset. */
export class m_zhentu_upgrade_tos extends spending(81, 10369, { op_type: int16, chapter: int16, id: int32 }) {
  /**
   * Only a reset counts: `op_type` 3 gives true, 0 to 2 give false.
   */
  override isForGood(): boolean {
    return this.op_type === 3;
  }
}

/** `op_type` as in the request. */
export class m_zhentu_upgrade_toc extends message(81, 10369, {
  op_type: int16,
  chapter: int16,
  id: int32,
  update_list: p_zhentu_info,
}) {}
