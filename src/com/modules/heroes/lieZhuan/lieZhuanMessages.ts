import { int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_hero_book_info } from '#core/net/sharedRecords';

export class m_hero_book_info_tos extends message(109, 13952) {}

export class m_hero_book_info_toc extends message(109, 13952, { list: listOf(p_hero_book_info) }) {}

/** `op_type`: 1 raises the group, 2 a hero, 3 a skill. */
export class m_hero_book_operate_tos extends spending(109, 13953, { op_type: int16, group_id: int16, id: int32 }) {}

/** `op_type` as in the request. */
export class m_hero_book_operate_toc extends message(109, 13953, {
  op_type: int16,
  group_id: int16,
  id: int32,
  update_list: p_hero_book_info,
}) {}
