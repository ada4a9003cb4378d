import { bool, byte, claiming, float64, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_item, p_kv, p_kv3 } from '#core/net/sharedRecords';

export class p_time_activity_info extends record({
  id: int32,
  status: byte,
  remain_num: int32,
  cur_progress: int32,
  max_progress: int32,
  rewards: listOf(p_item),
}) {}

/** `type`: the sub-activity. */
export class m_time_activity_info_toc extends message(62, 7936, {
  type: int32,
  end_time: int32,
  rank: int32,
  info: listOf(p_time_activity_info),
}) {}

export class m_time_activity_update_toc extends message(62, 7937, { type: int32, info: p_time_activity_info }) {}

export class m_time_activity_fetch_tos extends claiming(62, 7938, { type: int32, id: int32 }) {}

export class m_rank_activity_info_toc extends message(96, 12288, {
  type: int32,
  is_finished: bool,
  end_time: int32,
  close_time: int32,
}) {}

export class m_dice_info_tos extends message(141, 18048, { cur_pass: int16 }) {}

/** `sn`: place 1 to 6. */
export class p_dice_hero_equip extends record({ hero_id: int32, sn: int32, equips: listOf(int32) }) {}

/** `npc_id` 0: a cell with a reward instead of a guard. `status` 1: the guard is defeated. */
export class p_dice_grid extends record({
  pos: int16,
  type: int16,
  npc_id: int32,
  status: int16,
  gains: listOf(p_item),
  monster_list: listOf(p_dice_hero_equip),
}) {}

/** `cur_pos` counts from 1; 0 is before the first cell. */
export class m_dice_info_toc extends message(141, 18048, {
  cur_pass: int16,
  normal_num: int16,
  dragon_num: int16,
  normal_buy_num: int16,
  dragon_buy_num: int16,
  cur_pos: int16,
  npc_level: int16,
  pass_list: listOf(int16),
  list: listOf(p_dice_grid),
  boss_info: p_dice_grid,
}) {}

/** `type`: 1 ordinary dice, 2 dragon dice, whose `point` is chosen. */
export class m_dice_walk_tos extends spending(141, 18049, { cur_pass: int16, type: int16, point: int16 }) {}

/** `type`: 1 ordinary dice, 2 dragon dice. */
export class m_dice_walk_toc extends message(141, 18049, {
  cur_pass: int16,
  type: int16,
  point: int16,
  gains: listOf(p_item),
}) {}

/** Answered by `m_dice_info_toc`. */
export class m_dice_buy_tos extends spending(141, 18050, { type: int16, cur_pass: int16 }) {}

export class m_dice_spoil_info_tos extends message(141, 18052) {}

export class m_dice_spoil_info_toc extends message(141, 18052, {
  hero_list: listOf(int32),
  hero_equips: listOf(p_dice_hero_equip),
  bag_info: listOf(p_kv),
}) {}

/** `op_type`: 1 puts the item `goods_id` on place `to_sn_id`, 2 moves it there from `sn_id`. */
export class m_dice_spoil_op_tos extends spending(141, 18053, {
  op_type: int32,
  goods_id: int32,
  sn_id: int32,
  to_sn_id: int32,
}) {}

export class m_dice_spoil_op_toc extends message(141, 18053, { op_type: int32, equips: listOf(p_dice_hero_equip) }) {}

/** `items`: item type, count, level. `refresh`: how often it was refreshed. */
export class m_blessing_activity_info_toc extends message(149, 19072, {
  end_time: float64,
  rewards_id: int32,
  is_fetch: bool,
  refresh: int32,
  items: listOf(p_kv3),
}) {}

/** `type`: 0 rolls item `index` again, 1 takes all. */
export class m_blessing_activity_op_tos extends spending(149, 19073, { type: int16, index: int16 }) {}

/** `ids`: pieces lit in this round. */
export class m_puzzle_activity_info_toc extends message(150, 19200, {
  end_time: float64,
  rewards_id: int32,
  round: int32,
  ids: listOf(int32),
}) {}

export class m_puzzle_activity_mission_fetch_tos extends claiming(150, 19201, { id: int32 }) {}

export class m_puzzle_activity_light_up_tos extends spending(150, 19202, { id: int32, item_id: int32 }) {}
