/*
 * Builds fight records by hand, from the inside out: hurts and buffs go into skills and events,
 * these into rounds, and rounds into the turns of a whole fight. Each helper fills in a few fields
 * and leaves the others to the message classes. Extra values are spread last, so they win over
 * what a helper has set.
 */
import { p_kv } from '#core/net/sharedRecords';
import {
  HurtType,
  m_fight_start_toc,
  p_actor_buff,
  p_fight_actor,
  p_fight_hurt,
  p_fight_rnd,
  p_fight_step,
  p_fight_turn,
  p_rnd_event,
  p_skill_buff,
  p_step_skill,
} from '../recordMessages.ts';

type Values<Record> = Partial<Record>;

/** A hurt that leaves its target with so many hit points. */
export const hurt = (target: number, by: number, left: number, values: Values<p_fight_hurt> = {}) =>
  new p_fight_hurt({
    hurt_type: HurtType.HitPoints,
    dest_actor_sn: target,
    hurt_val: -by,
    dest_val: left,
    ...values,
  });

export const skill = (id: number, hurts: p_fight_hurt[], values: Values<p_step_skill> = {}) =>
  new p_step_skill({ skill_id: id, skill_hurts: hurts, ...values });

/**
 * `before` is a `BuffTime`: 0 gives the buff with the hits, 1 before them. All receivers get the
 * same layers: buff(7, 2, [1, 101]) lists both with 2.
 */
export const buff = (type: number, layers: number, actors: number[], before = 0) =>
  new p_skill_buff({
    buff_type: type,
    before_hurt: before,
    actor_list: actors.map((key) => new p_kv({ key, val: layers })),
  });

export const lostBuff = (actor: number, ...buff_types: number[]) => new p_actor_buff({ actor_sn: actor, buff_types });

export const event = (values: Values<p_rnd_event>) => new p_rnd_event(values);

/** Steps by the fighters that take them. */
export const round = (steps: [actor: number, skills: p_step_skill[], end?: Values<p_fight_step>][], events = {}) =>
  new p_fight_rnd({
    steps: steps.map(
      ([src_actor_sn, skills, end], index) => new p_fight_step({ step: index + 1, src_actor_sn, skills, ...end }),
    ),
    ...events,
  });

/**
 * Everybody starts with full hit points, and no helper keeps count: after a first hurt by 300, the
 * caller passes 700 as what is left.
 */
const fighter = (actor_sn: number) => new p_fight_actor({ actor_sn, actor_type: 1, hp: 1000, max_hp: 1000 });

/** Two turns of two against two. */
export const fightOf = (...turns: p_fight_rnd[][]) =>
  new m_fight_start_toc({
    turns: turns.map(
      (rounds, index) =>
        new p_fight_turn({
          turn: index + 1,
          max_round: 15,
          left_actors: [1, 2].map(fighter),
          right_actors: [101, 102].map(fighter),
          rounds,
        }),
    ),
  });
