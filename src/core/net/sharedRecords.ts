/** Records that the messages of several features carry. */

import { bool, byte, float64, int16, int32, listOf, record, string } from './codec.ts';

/** `num` passes 32 bits for silver and experience. */
export class p_item extends record({ type_id: int32, num: float64 }) {}

/** `select` 0 or less: unanswered. Right when it equals `answer`. */
export class p_activity_exam extends record({ id: int32, select: int16, answer: int16, rewards: listOf(p_item) }) {}

/** `act_status`: 2 running, 3 closing. */
export class p_activity_time extends record({ act_status: int16, end_time: float64, close_time: float64 }) {}

/** `actor_type`: 1 hero, 2 monster. `hurt`: dealt; `cure`: done. */
export class p_actor_stat extends record({
  actor_sn: int16,
  actor_type: byte,
  type_id: int32,
  hero_type_id: int32,
  hurt: float64,
  cure: float64,
}) {}

/** `id`: the item. `kind` is its slot as well. */
export class p_stone extends record({ id: int32, type_id: int32, kind: int16, ext: int16 }) {}

/** Two numbers whose meaning is told where they are used. */
export class p_kv extends record({ key: int32, val: int32 }) {}

export class p_kv3 extends record({ key: int32, val: int32, three: int32 }) {}

/** `kind_id`: 101 to 104. `shift_attrs`: attribute, value, row of its conversion. */
export class p_bingfu extends record({
  kind_id: int16,
  stage: int16,
  star: int16,
  load_stones: listOf(p_stone),
  breed_attrs: listOf(p_kv),
  shift_attrs: listOf(p_kv3),
}) {}

/** A soul without a record has stage 1 and slot 0. */
export class p_casting_info extends record({ soul_id: int32, stage: int32, slot: int32 }) {}

export class p_family_member extends record({
  role_id: float64,
  role_level: int16,
  family_title: int16,
  vip_level: int16,
  head: int32,
  head_frame: int32,
  family_contrib: int32,
  today_contrib: int32,
  total_contrib: int32,
  power: float64,
  is_online: bool,
  last_offline_time: int32,
  join_time: int32,
  login_time: int32,
  prefix: int32,
  family_active: int32,
  today_active: int32,
  qq_vip: int32,
  role_name: string,
}) {}

export class p_family_info extends record({
  family_id: float64,
  level: byte,
  create_role_id: float64,
  owner_role_id: float64,
  is_audit: bool,
  level_limit: int16,
  power_limit: float64,
  exp: int32,
  total_contrib: int32,
  power: float64,
  cur_members: int16,
  create_time: int32,
  flag_id: int32,
  init_city_id: int32,
  family_name: string,
  owner_role_name: string,
  public_notice: string,
  flag_name: string,
  members: listOf(p_family_member),
}) {}

/** `result` 1: the left side won. */
export class p_fight_stats extends record({
  result: byte,
  round_cnt: byte,
  lf_name: string,
  rt_name: string,
  stat_list: listOf(p_actor_stat),
}) {}

/** `temp_skill_id`: refreshed, not yet kept. */
export class p_ride_slot extends record({
  slot: int32,
  skill_id: int32,
  refresh_times: int32,
  temp_skill_id: int32,
  skill_lv: int32,
}) {}

export class p_kv4 extends record({ key: int32, val: int32, three: int32, four: int32 }) {}

/** `id` is this one item's, `type_id` its kind's. `other_vals`: further values by key, such as the star experience. */
export class p_goods extends record({
  id: int32,
  kind: int16,
  type_id: int32,
  num: int32,
  end_time: int32,
  strength: int16,
  refine: int16,
  star: int16,
  exp: int32,
  strength_cost: float64,
  carve: int16,
  enchant: int16,
  name: string,
  ride_slots: listOf(p_ride_slot),
  plus_attrs: listOf(p_kv4),
  other_vals: listOf(p_kv),
}) {}

/** `nat_attrs` and `ext_attrs`: code of an attribute and its value. */
export class p_hero_fight extends record({
  speed: int32,
  attack: int32,
  hp: float64,
  phy_defence: int32,
  mgc_defence: int32,
  speed_inc: int32,
  attack_inc: int32,
  hp_inc: int32,
  phy_defence_inc: int32,
  mgc_defence_inc: int32,
  crit: int32,
  anti_crit: int32,
  crit_hurt_inc: int32,
  crit_hurt_dec: int32,
  hit: int32,
  dodge: int32,
  block: int32,
  wreck: int32,
  damage_amplify: int32,
  damage_immune: int32,
  block_inc: int32,
  block_dec: int32,
  heal_inc: int32,
  heal_be_inc: int32,
  nat_attrs: listOf(p_kv),
  ext_attrs: listOf(p_kv),
}) {}

/** `temple_hero_id`: the hero whose values this one shares. `skill_list`: skill and level. */
export class p_hero extends record({
  hero_id: int32,
  type_id: int32,
  level: int16,
  stage: int16,
  star: int16,
  temple_id: int16,
  temple_hero_id: int16,
  robot_hero_id: int32,
  skin_id: int32,
  power: float64,
  state: int16,
  ext_1: float64,
  upgrade_color: int32,
  skill_list: listOf(p_kv),
  fight: p_hero_fight,
}) {}

/** `hero_list`: hero type and level. */
export class p_hero_book_info extends record({ group_id: int16, hero_list: listOf(p_kv), skill_list: listOf(p_kv) }) {}

export class p_hero_soul_slot extends record({
  slot: int32,
  skill_id: int32,
  skill_lv: int32,
  level: int32,
  star: int32,
  unlock_costs: listOf(p_item),
}) {}

/** `unlock_list`: slots. */
export class p_hero_soul extends record({
  hero_id: int32,
  unlock_list: listOf(int16),
  soul_slots: listOf(p_hero_soul_slot),
}) {}

export class p_hero_profile extends record({
  hero_info: p_hero,
  base_attr: p_hero_fight,
  equips: listOf(p_goods),
  hero_soul: p_hero_soul,
}) {}

export class p_hero_sm extends record({
  hero_id: int32,
  type_id: int32,
  hero_type_id: int32,
  level: int16,
  stage: int16,
  star: int16,
  skin_id: int32,
  power: float64,
}) {}

export class p_kv_64 extends record({ key: int32, val: float64 }) {}

/** `key`: the stage. `val`: what it takes to reach it. */
export class p_kv_reward extends record({ key: int32, val: int32, rewards: listOf(p_item) }) {}

export class p_monster extends record({ id: int32, hero_id: int32, level: int16, star: int16 }) {}

/** `price_type` 8888: money. */
export class p_payment_shop_item extends record({
  item_id: int32,
  price_type: int32,
  price: int32,
  buy_num: int16,
  max_buy_num: int16,
  end_time: int32,
  cfg_day_limit: int32,
  other_limit: int16,
  discount_value: int32,
  sort_id: int32,
  show_price: listOf(int32),
  item_list: listOf(p_item),
  params: listOf(p_kv),
}) {}

/** Met when `progress` reaches `max_progress`. */
export class p_pre_fight_event extends record({ event_type: int32, progress: int32, max_progress: int32 }) {}

export class p_rank_entity extends record({
  role_level: int32,
  vip_level: int32,
  head: int32,
  head_frame: int32,
  appearance: int32,
  prefix: int32,
  power: float64,
  owner_id: float64,
  family_level: int32,
  server_id: int32,
  qq_vip: int32,
  ext1: int32,
  exts: listOf(int32),
  title: p_kv,
}) {}

/** `order_id`: the place. `sort_val`: what the list is ranked by. */
export class p_rank_row extends record({
  order_id: int32,
  entity_id: float64,
  server_key: int32,
  sort_val: float64,
  entity_name: string,
  secnd_name: string,
  entity_exts: listOf(float64),
  entity_info: p_rank_entity,
  other_vals: listOf(string),
}) {}

/** `tujian_type`: by level or by star. */
export class p_ride_tujian extends record({ tujian_type: int16, tujian_ids: listOf(int16) }) {}

export class p_role_ext extends record({
  role_id: float64,
  create_vip_status: byte,
  rename_cnt: int32,
  province_id: int32,
  city_id: int32,
  age: int16,
  pvp_champion_times: int32,
  ext_2: int32,
}) {}

/** `title`: id and level. */
export class p_role_profile extends record({
  role_id: float64,
  family_id: float64,
  level: int32,
  vip_level: int32,
  head: int32,
  head_frame: int32,
  appearance: int32,
  ext1: int32,
  pvp_grade: int32,
  power: float64,
  server_id: int32,
  server_key: int32,
  prefix: int32,
  qq_vip: int32,
  ext2: int32,
  role_name: string,
  family_name: string,
  title: p_kv,
}) {}

/** `fetched_gifts`: stages taken. */
export class p_score_gift extends record({
  score: int32,
  fetched_gifts: listOf(int32),
  rewards: listOf(p_kv_reward),
}) {}

/**
 * `max_buy_num` 0: no limit. `discount`: in tenths; `times_discount` has another one for single purchases, counted
 * from 1.
 */
export class p_shop_item extends record({
  goods_id: int32,
  buy_num: int32,
  max_buy_num: int32,
  price_type: int32,
  show_price: int32,
  price: int32,
  discount: int16,
  item_id: int32,
  item_num: int32,
  level_limit: int32,
  other_limit: int32,
  tips_type: int16,
  reset_type: int16,
  sort_id: int32,
  times_discount: listOf(p_kv),
  params: listOf(p_kv),
}) {}

/** `status`: 0 in progress, 1 reward ready, 2 taken. */
export class p_simp_mission extends record({ id: int32, status: byte, cur_progress: int32, rewards: listOf(p_item) }) {}

/** `status`: 0 not reached, 1 can be taken, 2 taken. */
export class p_status_item extends record({ id: int32, status: int32, rewards: listOf(p_item) }) {}

/** `stone_list`: kind of stone and count. */
export class p_sweapon extends record({
  type_id: int32,
  star: int32,
  stage: int32,
  ext2: int32,
  stone_list: listOf(p_kv),
  stone_attrs: listOf(p_kv),
}) {}

export class p_war_notice extends record({
  family_id: float64,
  head: int32,
  city_id: int32,
  family_name: string,
  title: string,
  content: string,
}) {}

/** `attack_family` 0: the army `robot_name` attacks. */
export class p_war_city extends record({
  city_id: int32,
  level: int32,
  status: byte,
  time: int32,
  owner_id: float64,
  attack_family: float64,
  attack_num: int32,
  defence_num: int32,
  defence_role_num: int32,
  conscription_num: int32,
  ext_1: int32,
  robot_name: string,
  attack_troop_heads: listOf(int32),
  defence_troop_heads: listOf(int32),
  notice: p_war_notice,
}) {}

export class p_war_family_info extends record({
  family_id: float64,
  owner_id: float64,
  owner_head: int32,
  flag_id: int32,
  server_id: int32,
  init_city_id: int32,
  win_cnt: int32,
  family_name: string,
  owner_name: string,
  flag_name: string,
}) {}

export class p_xingtu_info extends record({ chapter: int16, active_list: listOf(int32) }) {}

/** `upgrade_list` and `skill_list`: id and level. */
export class p_zhentu_info extends record({
  chapter: int16,
  reset_cd: int32,
  collect_list: listOf(int32),
  upgrade_list: listOf(p_kv),
  skill_list: listOf(p_kv),
}) {}

export class p_hero_equip extends record({ hero_id: int32, equips: listOf(p_goods) }) {}

export class p_maze_hero extends record({ type: byte, hero: p_hero, equips: listOf(p_goods) }) {}
