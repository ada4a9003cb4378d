import { int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_hero_soul } from '#core/net/sharedRecords';

export class m_hero_soul2_info_toc extends message(147, 18816, { hero_souls: listOf(p_hero_soul) }) {}

/** `op_type`: unlock, level, star, wash, keep the washed skill. */
export class m_hero_soul2_op_tos extends spending(147, 18817, {
  op_type: int16,
  hero_id: int32,
  slot: int16,
  goods_list: listOf(int32),
}) {}

/** `temp_skill_id`: offered, not yet kept. */
export class m_hero_soul2_op_toc extends message(147, 18817, {
  op_type: int16,
  hero_id: int32,
  slot: int32,
  temp_skill_id: int32,
}) {}
