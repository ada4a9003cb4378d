import { bool, int16, int32, listOf, message } from '#core/net/codec';
import { p_item, p_monster } from '#core/net/sharedRecords';

export class m_chaos_copy_info_tos extends message(80, 10240) {}

/** `cur_pass` and `his_pass` are 1000 times the chapter plus the pass. */
export class m_chaos_copy_info_toc extends message(80, 10240, {
  cur_level: int32,
  cur_pass: int32,
  cur_rule_id: int32,
  cur_buff_id: int32,
  his_pass: int32,
  end_time: int32,
  cur_pass_status: bool,
  level_reward: listOf(int32),
  chapter_reward: listOf(int32),
}) {}

/** `reward_type`: 1 first clearing of a chapter, else of a difficulty. */
export class m_chaos_copy_reward_toc extends message(80, 10241, { reward_type: int16, gains: listOf(p_item) }) {}

export class m_chaos_copy_monster_tos extends message(80, 10242, { cur_level: int32, cur_pass: int32 }) {}

export class m_chaos_copy_monster_toc extends message(80, 10242, {
  cur_level: int32,
  cur_pass: int32,
  list: listOf(p_monster),
}) {}
