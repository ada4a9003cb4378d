import { byte, float64, int16, int32, listOf, message, record, string } from '#core/net/codec';
import { p_actor_stat, p_hero_sm, p_kv, p_role_profile } from '#core/net/sharedRecords';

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

/** `actor_sn`: 1 to 6 left, 101 to 106 right. `actor_type` is an `ActorType`. `buff_list`: buff type and layers. */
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

/** What has kept off a part of a hurt. */
export const HurtExtra = { Offset: 1001, Shield: 1002 } as const;

/** `key`: an actor, or a `HurtExtra` with its amount. Behind that of a shield stand the hit points to show. */
export class p_fight_kv extends record({ key: int32, val1: float64, val2: float64 }) {}

/** When a skill or a round gives a buff: before its hits, or with them. */
export const BuffTime = { WithHit: 0, BeforeHit: 1 } as const;
export type BuffTime = (typeof BuffTime)[keyof typeof BuffTime];

/**
 * `before_hurt` is a `BuffTime`. `actor_list`: receiver and layers. `extras`: new hit points, only with buff types 461 and
 * 462.
 */
export class p_skill_buff extends record({
  uid: int32,
  buff_type: int32,
  before_hurt: byte,
  actor_list: listOf(p_kv),
  extras: listOf(p_fight_kv),
}) {}

export const HurtType = {
  HitPoints: 1,
  Rage: 2,
  BuffWord: 3,
  BuffAdded: 4,
  LayersLost: 95,
  Dodge: 98,
  BuffsRemoved: 99,
} as const;

/** Critical ones that give hit points are shown as healing. */
export const HurtMark = { Dodge: 1, Critical: 2, Block: 3, Reflect: 4, Leech: 5, Counter: 7 } as const;

/**
 * `hurt_type` is a `HurtType`. `params` of one that hurts hit points tell how: each is a `HurtMark` or, from 10000 on, the
 * type of a buff. Those of others are buffs.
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

export const isCriticalBlow = ({ hurt_val, params }: p_fight_hurt): boolean =>
  hurt_val < 0 && params.includes(HurtMark.Critical);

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
