import {
  bool,
  byte,
  float64,
  forGood,
  int16,
  int32,
  keeping,
  listOf,
  message,
  record,
  spending,
  string,
} from '#core/net/codec';
import { p_item, p_kv, p_maze_hero, p_monster } from '#core/net/sharedRecords';

export class m_maze_info_tos extends message(63, 8064) {}

/** `discount`: in tenths of the price. `tips_type`: anything but 0 highlights the offer. */
export class p_maze_shop extends record({
  id: int32,
  item_id: int32,
  item_num: int32,
  discount: int32,
  cost_type: int32,
  cost_num: int32,
  buy_num: int32,
  max_num: int32,
  tips_type: int16,
}) {}

/** `status`: 0 open, 1 entered, 2 done. `list`: its guards. */
export class p_maze_info extends record({
  pos: int32,
  status: byte,
  mission_type: int32,
  show_hero: int32,
  list: listOf(p_monster),
  shop_list: listOf(p_maze_shop),
}) {}

/** `hard_type` 1: the hard maze. */
export class m_maze_info_toc extends message(63, 8064, {
  cur_floor: int32,
  cur_pos: int32,
  end_time: int32,
  is_fetch: bool,
  finish_times: int32,
  free_use_times: int32,
  hard_type: int32,
  chose_spoils: listOf(int32),
  spoils_list: listOf(int32),
  list: listOf(p_maze_info),
  floor_reward: listOf(p_item),
}) {}

export class m_maze_chose_tos extends message(63, 8065, { next_pos: int32 }) {}

/** `id`: the hero to hire in the tavern, the merchant's offer (0 to leave), or 0 at the healer's. */
export class m_maze_start_tos extends spending(63, 8066, { pos: int32, id: int32, is_confirm: bool }) {}

/** `is_relive` 1: a hero came back to life. */
export class m_maze_start_toc extends message(63, 8066, { pos: int32, is_relive: byte }) {}

export class m_maze_spoils_tos extends spending(63, 8067, { id: int32 }) {}

export class m_maze_spoils_toc extends message(63, 8067, { id: int32 }) {}

export class m_maze_fetch_tos extends spending(63, 8068) {}

export class m_maze_fetch_toc extends message(63, 8068, { cur_floor: int32 }) {}

export class m_maze_pass_tos extends forGood(63, 8069, { is_hard: bool }) {}

/** `is_save` false gives up the rewards for a new try. */
export class m_maze_save_fight_tos extends keeping(63, 8070, { is_save: bool }) {}

export class m_maze_hero_tos extends message(63, 8071) {}

/** `hero_hp_list`: hero and percent of health left; who isn't listed has 100. */
export class m_maze_hero_toc extends message(63, 8071, {
  maze_hero_list: listOf(p_maze_hero),
  hero_hp_list: listOf(p_kv),
}) {}

export class m_maze_pub_tos extends message(63, 8072, { pos: int32 }) {}

export class m_maze_pub_toc extends message(63, 8072, { maze_hero_list: listOf(p_maze_hero) }) {}

export class m_maze_monster_tos extends message(63, 8073, { pos: int32 }) {}

/** `head`: hero type. `monster_hp_list`: monster and percent of health left. */
export class m_maze_monster_toc extends message(63, 8073, {
  head: int32,
  show_power: float64,
  name: string,
  monster_hp_list: listOf(p_kv),
  rewards: listOf(p_item),
}) {}

export class m_maze_use_item_tos extends spending(63, 8075) {}

export class m_maze_use_item_toc extends message(63, 8075, { free_use_times: int32 }) {}

export class m_maze_auto_sweep_tos extends spending(63, 8076) {}

/** `hero_id`: the hero who came back to life, or 0. */
export class p_maze_reward extends record({ mission_type: int32, hero_id: int32, rewards: listOf(p_item) }) {}

export class m_maze_auto_sweep_toc extends message(63, 8076, {
  rewards: listOf(p_maze_reward),
  all_rewards: listOf(p_item),
}) {}
