import { bool, byte, float64, int16, int32, listOf, message, record, spending, string } from '#core/net/codec';
import { p_actor_stat, p_fight_stats, p_hero_sm, p_item, p_kv, p_role_profile } from '#core/net/sharedRecords';

/**
 * What the one who asked for the fight wants to find in its record again. `fightype`: 1 replay, 2 default.
 * `finishevent` is raised at the end.
 */
export class p_fight_common extends record({
  fightype: byte,
  ext1: int32,
  uid: int32,
  scenename: string,
  leftname: string,
  targetname: string,
  finishevent: string,
  fightbeforevent: string,
}) {}

/** `target_args` depend on the mode; none is [0]. */
export class m_fight_start_tos extends spending(40, 5120, {
  match_type: int16,
  target_id: float64,
  fighter_list: listOf(int32),
  target_args: listOf(float64),
  common_info: p_fight_common,
}) {}

export class p_fight_replay_role extends record({ profile: p_role_profile, fighter_list: listOf(p_hero_sm) }) {}

export class p_fight_master extends record({ type: byte, sex: byte, appearance: int32, ext2: int32 }) {}

/** `wpn_sn`: 1001 left, 2001 right. */
export class p_fight_wpn extends record({
  wpn_sn: int16,
  wpn_type: byte,
  type_id: int32,
  sex: byte,
  level: int16,
  skill_id: int32,
}) {}

/**
 * `actor_sn`: 1 to 6 left, 101 to 106 right. `actor_type`: 0 without escort, 1 hero, 2 monster. `buff_list`: buff
 * type and layers.
 */
export class p_fight_actor extends record({
  actor_sn: int16,
  actor_type: byte,
  type_id: int32,
  level: int16,
  stage: int16,
  star: int16,
  hero_type_id: int32,
  skin_id: int32,
  power: float64,
  hp: float64,
  max_hp: float64,
  nation: int16,
  exts: listOf(int32),
  buff_list: listOf(p_kv),
}) {
  /** Has no hit points left by now. The playback keeps it; it isn't on the wire. */
  isDie = false;
}

/** `key`: an actor, or what an extra is about: 1001 offset amount, 1002 shield amount and the hit points to show. */
export class p_fight_kv extends record({ key: int32, val1: float64, val2: float64 }) {}

/**
 * `before_hurt` 1: given before the hits. `actor_list`: receiver and layers. `extras`: new hit points, only with buff
 * types 461 and 462.
 */
export class p_skill_buff extends record({
  uid: int32,
  buff_type: int32,
  before_hurt: byte,
  actor_list: listOf(p_kv),
  extras: listOf(p_fight_kv),
}) {}

/**
 * `hurt_type`: 1 hit points, 2 rage, 3 buff word, 4 buff added, 95 buff layers lost, 98 dodge, 99 buffs removed.
 * `params` of type 1 choose the word shown: 1 dodge, 2 heal or critical, 3 block, 4 reflect, 5 life steal, above
 * 10000 a buff type.
 */
export class p_fight_hurt extends record({
  group_id: int16,
  effect_id: int32,
  src_actor_sn: int16,
  dest_actor_sn: int16,
  prot_actor_sn: int16,
  hurt_type: int16,
  hurt_val: float64,
  dest_val: float64,
  params: listOf(int32),
  extras: listOf(p_fight_kv),
}) {}

export class p_actor_buff extends record({ actor_sn: int16, hurt_type: int16, buff_types: listOf(int32) }) {}

export class p_rnd_event extends record({
  add_buffs: listOf(p_skill_buff),
  skill_hurts: listOf(p_fight_hurt),
  del_buffs: listOf(p_actor_buff),
}) {}

/**
 * `skill_id` 0 plays `trig_skill_id`; `src_actor_sn` 0 is the step's actor. `play_cnt`: hit animations that the hurts
 * are spread over.
 */
export class p_step_skill extends record({
  skill_id: int32,
  play_cnt: int16,
  trig_skill_id: int32,
  big_type: int16,
  src_actor_sn: int16,
  jump_actor_sn: int16,
  skill_hurts: listOf(p_fight_hurt),
  other_hurts: listOf(p_fight_hurt),
  add_buffs: listOf(p_skill_buff),
}) {}

/** `step` counts from 1. `update_max_hps`: actor, new maximum, new hit points. */
export class p_fight_step extends record({
  step: byte,
  src_actor_sn: int16,
  skills: listOf(p_step_skill),
  del_buffs: listOf(p_actor_buff),
  update_max_hps: listOf(p_fight_kv),
}) {}

export class p_fight_rnd extends record({
  round: byte,
  start_events: listOf(p_rnd_event),
  steps: listOf(p_fight_step),
  end_events: listOf(p_rnd_event),
}) {}

/** `turn` counts from 1. */
export class p_fight_turn extends record({
  turn: byte,
  ext2: byte,
  start_round: byte,
  max_round: byte,
  left_name: string,
  right_name: string,
  left_masters: listOf(p_fight_master),
  right_masters: listOf(p_fight_master),
  left_wpns: listOf(p_fight_wpn),
  right_wpns: listOf(p_fight_wpn),
  left_actors: listOf(p_fight_actor),
  right_actors: listOf(p_fight_actor),
  rounds: listOf(p_fight_rnd),
  stat_list: listOf(p_actor_stat),
}) {}

/**
 * The whole fight, decided by the server. `result` 1: the left side won. `replay_type` 0: live. `play_speed`: 1 to 3,
 * or 0.
 */
export class m_fight_start_toc extends message(40, 5120, {
  match_type: int16,
  target_id: float64,
  start_time: int32,
  replay_type: byte,
  result: byte,
  play_speed: byte,
  target_args: listOf(float64),
  replay_roles: listOf(p_fight_replay_role),
  turns: listOf(p_fight_turn),
  common_info: p_fight_common,
}) {}

/** `finish_type`: 1 played to the end, 2 skipped. `operate_type`: 0 on screen, else in the background. */
export class m_fight_finish_tos extends message(40, 5121, {
  match_type: int16,
  finish_type: byte,
  operate_type: byte,
}) {}

/** `finish_type`: 1 played to the end, 2 skipped, 99 broken off by the server. */
export class m_fight_finish_toc extends message(40, 5121, {
  is_success: bool,
  match_type: int16,
  finish_type: byte,
  operate_type: byte,
  target_id: float64,
  target_args: listOf(float64),
}) {}

/** `speed`: 1 to 3. */
export class m_fight_set_speed_tos extends message(40, 5122, { speed: byte }) {}

export class m_fight_set_speed_toc extends message(40, 5122, { speed: byte }) {}

export class m_fight_simp_result_toc extends message(40, 5123, {
  is_success: bool,
  match_type: int16,
  rewards: listOf(p_item),
}) {}

/** Free skips used. */
export class m_fight_finish_times_toc extends message(40, 5124, { finish_times: int32 }) {}

export class m_fight_replay_tos extends message(40, 5125, {
  match_type: int16,
  target_id: float64,
  role_id: float64,
  common_info: p_fight_common,
}) {}

/** A fight that isn't played. */
export class m_fight_start_pass_tos extends spending(40, 5126, {
  match_type: int16,
  target_id: float64,
  fighter_list: listOf(int32),
  target_args: listOf(float64),
}) {}

export class m_dice_fight_result_toc extends message(141, 18051, {
  is_success: bool,
  is_fight_pass: bool,
  stats: listOf(p_fight_stats),
  gains: listOf(p_item),
}) {}

export class m_hero_collect_boss_fight_result_toc extends message(73, 9348, {
  is_success: bool,
  rewards: listOf(p_item),
}) {}

export class m_maze_fight_result_toc extends message(63, 8074, {
  is_success: bool,
  privilege_id: int16,
  rewards: listOf(p_item),
}) {}

/** `is_fight_pass`: decided without being played. */
export class m_random_boss_fight_result_toc extends message(67, 8577, {
  boss_id: int32,
  is_success: bool,
  is_fight_pass: bool,
  is_kill: bool,
  stats: listOf(p_fight_stats),
  rewards: listOf(p_item),
}) {}

export class m_random_pvp_fight_result_toc extends message(86, 11015, {
  is_success: bool,
  my_old_score: int32,
  my_new_score: int32,
  new_pvp_grade: int32,
  target_role: p_role_profile,
}) {}

/** `assist_status` 1: the player fought as an assistant. */
export class m_team_boss_fight_result_toc extends message(85, 10888, {
  is_success: bool,
  match_type: int16,
  boss_id: int32,
  role_num: int16,
  assist_status: byte,
  rewards: listOf(p_item),
}) {}

/** `info`: the nation and its passes cleared. */
export class m_training_fight_toc extends message(92, 11777, {
  is_success: bool,
  today_pass: int32,
  rewards: listOf(p_item),
  ext_rewards: listOf(p_item),
  info: p_kv,
}) {}

export class m_vip_boss_fight_result_toc extends message(148, 18945, { is_success: bool, rewards: listOf(p_item) }) {}

/** `op_type`: 1 a fight was played, else swept. */
export class m_world_boss_fight_result_toc extends message(71, 9090, {
  op_type: byte,
  is_success: bool,
  last_hurt: float64,
  acc_hurt: float64,
  max_hurt: float64,
  rewards: listOf(p_item),
}) {}
