import { p_actor_stat, p_kv } from '#core/net/sharedRecords';
import {
  p_actor_buff,
  p_fight_actor,
  p_fight_hurt,
  p_fight_rnd,
  p_fight_step,
  p_fight_turn,
  p_fight_wpn,
  p_rnd_event,
  p_skill_buff,
  p_step_skill,
} from '#modules/campaign/fight/fightMessages';
import { type Dice, random } from '../../art/random.ts';
import type { Person } from '../../content/people.ts';
import { attackOf, Buff, Career, careerOf, greatSkillOf, nationOf } from '../fighters.ts';

/** A fighter before the battle. */
export interface Combatant {
  /** From 0 to 5; without one he stands where he comes in the list. */
  place?: number;
  person: Person;
  /** What he wears; his own clothes without it. */
  skin_id?: number;
  level: number;
  star: number;
  hp: number;
  attack: number;
  /** Percent of the health that he brings along; all of it, unless he was hurt before. */
  health?: number;
}

/** The divine weapon that the left side brings along. */
export interface CarriedWeapon {
  readonly type_id: number;
  readonly skill_id: number;
  /** Of an attack, on everybody. */
  readonly force: number;
}

interface Fighter extends Combatant {
  number: number;
  left: number;
  hurt: number;
  cure: number;
  /** Types, and the last round in which they work. */
  buffs: Map<number, number>;
}

const mostRounds = 15;
export const weaponEvery = 2;
const buffRounds = 2;
/** What a burning fighter loses in each round. */
const burnShare = 0.05;
const leftWeapon = 1001;

/** Marks of a hurt that a word stands for. */
const mark = { critical: 2, block: 3 };
const dodge = 98;

/**
 * Lets two line-ups fight and writes down what happens, as the game's server would. Everybody attacks whom he stands
 * before, and does something great every third round.
 */
export class Battle {
  readonly rounds: p_fight_rnd[] = [];
  private readonly fighters: Fighter[];
  private readonly dice: Dice;
  private readonly weapon: CarriedWeapon | undefined;
  private weaponHurt = 0;

  constructor(left: readonly Combatant[], right: readonly Combatant[], seed: string, weapon?: CarriedWeapon) {
    this.dice = random(seed);
    this.weapon = weapon;
    const join = (side: readonly Combatant[], first: number) =>
      side.map((one, index) => {
        return {
          ...one,
          number: first + (one.place ?? index),
          left: startOf(one),
          hurt: 0,
          cure: 0,
          buffs: new Map<number, number>(),
        };
      });
    this.fighters = [...join(left, 1), ...join(right, 101)];
    while (this.rounds.length < mostRounds && this.standing(true) && this.standing(false)) this.fightRound();
  }

  /** The left side wins by leaving nobody on the right. */
  get isWon(): boolean {
    return !this.standing(false);
  }

  /** Percent of health that is left, by place. Nobody who still stands has none. */
  healthOn(side: 'left' | 'right'): Map<number, number> {
    const fighters = this.fighters.filter((one) => isOnLeft(one) === (side === 'left'));
    return new Map(fighters.map(({ number, left, hp }) => [(number % 100) - 1, Math.ceil((100 * left) / hp)]));
  }

  private standing(isLeft: boolean): number {
    return this.fighters.filter((one) => one.left > 0 && isOnLeft(one) === isLeft).length;
  }

  private fightRound(): void {
    const { round } = this;
    const start_events = this.burn();
    const steps: p_fight_step[] = [];
    const act = (src_actor_sn: number, skill: p_step_skill | null) => {
      if (skill) steps.push(new p_fight_step({ step: steps.length + 1, src_actor_sn, skills: [skill] }));
    };
    if (round % weaponEvery === 0) act(leftWeapon, this.strikeWithWeapon());
    // Both front rows first, from the middle outwards.
    const order = [...this.fighters].sort((a, b) => (a.number % 100) - (b.number % 100));
    for (const one of order) {
      if (one.left > 0) act(one.number, (round + one.number) % 3 === 0 ? this.beGreat(one) : this.attack(one));
    }
    this.rounds.push(new p_fight_rnd({ round, start_events, steps, end_events: this.endBuffs() }));
  }

  /** The one that is fought, from 1. */
  private get round(): number {
    return this.rounds.length + 1;
  }

  // ---- what fighters do ----

  private attack(one: Fighter): p_step_skill | null {
    return this.strike(one, attackOf(one.person), this.enemiesOf(one).slice(0, 1), 1);
  }

  private beGreat(one: Fighter): p_step_skill | null {
    const skill = greatSkillOf(one.person);
    const friends = this.fighters.filter((other) => other.left > 0 && isOnLeft(other) === isOnLeft(one));
    const weakest = friends.sort((a, b) => a.left / a.hp - b.left / b.hp).slice(0, 3);
    const enemies = this.enemiesOf(one);
    switch (careerOf(one.person)) {
      case Career.Guard:
        return this.bless(one, skill, [one], Buff.Shield);
      case Career.Supporter:
        return this.bless(one, skill, friends, Buff.Courage);
      case Career.Healer:
        return this.heal(one, skill, weakest);
      case Career.Strategist:
        return this.strike(one, skill, enemies, 0.7, Buff.Burn);
      case Career.Charger:
        return this.strike(one, skill, enemies.slice(0, 2), 1.3, Buff.Weakness);
      default:
        return this.strikeThrice(one, skill, enemies.slice(0, 1));
    }
  }

  /** The nearest first: those of the same row, and the front before the back. */
  private enemiesOf(one: Fighter): Fighter[] {
    const distance = (other: Fighter) => {
      const [from, to] = [(one.number % 100) - 1, (other.number % 100) - 1];
      return 10 * Math.floor(to / 3) + Math.abs((from % 3) - (to % 3));
    };
    const enemies = this.fighters.filter((other) => other.left > 0 && isOnLeft(other) !== isOnLeft(one));
    return enemies.sort((a, b) => distance(a) - distance(b));
  }

  private strike(one: Fighter, skill_id: number, enemies: Fighter[], force: number, buff = 0): p_step_skill | null {
    if (enemies.length === 0) return null;
    return new p_step_skill({
      skill_id,
      jump_actor_sn: enemies[0]!.number,
      skill_hurts: enemies.map((enemy) => this.hurt(one, enemy, force)),
      add_buffs: buff > 0 ? [this.giveBuff(enemies, buff)] : [],
    });
  }

  private strikeThrice(one: Fighter, skill_id: number, enemies: Fighter[]): p_step_skill | null {
    const [enemy] = enemies;
    if (!enemy) return null;
    const skill_hurts = [0.5, 0.6, 0.9].map((force) => this.hurt(one, enemy, force));
    return new p_step_skill({ skill_id, jump_actor_sn: enemy.number, play_cnt: 3, skill_hurts });
  }

  private bless(one: Fighter, skill_id: number, friends: Fighter[], buff: number): p_step_skill {
    return new p_step_skill({ skill_id, jump_actor_sn: one.number, add_buffs: [this.giveBuff(friends, buff)] });
  }

  private heal(one: Fighter, skill_id: number, friends: Fighter[]): p_step_skill {
    const skill_hurts = friends.map((friend) => {
      const amount = Math.min(friend.hp - friend.left, Math.round(one.attack * this.dice.between(1.5, 2)));
      friend.left += amount;
      one.cure += amount;
      return new p_fight_hurt({
        hurt_type: 1,
        dest_actor_sn: friend.number,
        hurt_val: amount,
        dest_val: friend.left,
        params: [mark.critical],
      });
    });
    return new p_step_skill({ skill_id, jump_actor_sn: one.number, skill_hurts });
  }

  private strikeWithWeapon(): p_step_skill | null {
    const { weapon, fighters } = this;
    const [first] = fighters;
    if (!first || !weapon) return null;
    const before = first.hurt;
    const skill = this.strike(first, weapon.skill_id, this.enemiesOf(first), weapon.force);
    this.weaponHurt += first.hurt - before;
    first.hurt = before;
    return skill;
  }

  private hurt(one: Fighter, enemy: Fighter, force: number): p_fight_hurt {
    const luck = this.dice.next();
    const hurt = { dest_actor_sn: enemy.number, dest_val: enemy.left };
    if (luck < 0.05) return new p_fight_hurt({ ...hurt, hurt_type: dodge });
    const [factor, params] = luck > 0.8 ? [1.6, [mark.critical]] : luck < 0.15 ? [0.6, [mark.block]] : [1, []];
    const buffs = (one.buffs.has(Buff.Courage) ? 1.15 : 1) * (one.buffs.has(Buff.Weakness) ? 0.85 : 1);
    const shield = enemy.buffs.has(Buff.Shield) ? 0.8 : 1;
    const amount = Math.round(one.attack * force * factor * buffs * shield * this.dice.between(0.85, 1.15));
    enemy.left = Math.max(0, enemy.left - amount);
    one.hurt += amount;
    return new p_fight_hurt({ ...hurt, hurt_type: 1, hurt_val: -amount, dest_val: enemy.left, params });
  }

  // ---- buffs ----

  private giveBuff(fighters: readonly Fighter[], buff_type: number): p_skill_buff {
    for (const { buffs } of fighters) buffs.set(buff_type, this.round + buffRounds - 1);
    return new p_skill_buff({ buff_type, actor_list: fighters.map(({ number: key }) => new p_kv({ key, val: 1 })) });
  }

  private burn(): p_rnd_event[] {
    const burning = this.fighters.filter(({ left, buffs }) => left > 0 && buffs.has(Buff.Burn));
    const skill_hurts = burning.map((one) => {
      const amount = Math.min(one.left, Math.round(one.hp * burnShare));
      one.left -= amount;
      return new p_fight_hurt({ hurt_type: 1, dest_actor_sn: one.number, hurt_val: -amount, dest_val: one.left });
    });
    return skill_hurts.length > 0 ? [new p_rnd_event({ skill_hurts })] : [];
  }

  private endBuffs(): p_rnd_event[] {
    const del_buffs = this.fighters.flatMap(({ number: actor_sn, buffs }) => {
      const buff_types = [...buffs].filter(([, last]) => last <= this.round).map(([type]) => type);
      for (const type of buff_types) buffs.delete(type);
      return buff_types.length > 0 ? [new p_actor_buff({ actor_sn, buff_types })] : [];
    });
    return del_buffs.length > 0 ? [new p_rnd_event({ del_buffs })] : [];
  }

  // ---- the record ----

  get turn(): p_fight_turn {
    const actors = this.fighters.map(actorOf);
    const { weapon } = this;
    return new p_fight_turn({
      turn: 1,
      max_round: mostRounds,
      left_actors: actors.filter(({ actor_sn }) => actor_sn < 100),
      right_actors: actors.filter(({ actor_sn }) => actor_sn > 100),
      left_wpns: weapon ? [new p_fight_wpn({ wpn_sn: leftWeapon, ...weapon })] : [],
      rounds: this.rounds,
      stat_list: this.statistics,
    });
  }

  get statistics(): p_actor_stat[] {
    const { weapon, weaponHurt: hurt } = this;
    return [
      ...this.fighters.map(({ number: actor_sn, person: { id }, hurt, cure }) => {
        return new p_actor_stat({ actor_sn, actor_type: 1, type_id: id, hero_type_id: id, hurt, cure });
      }),
      ...(weapon ? [new p_actor_stat({ actor_sn: leftWeapon, actor_type: 1, hurt })] : []),
    ];
  }
}

const isOnLeft = ({ number }: Fighter) => number < 100;

const startOf = ({ hp, health = 100 }: Combatant) => Math.ceil((hp * health) / 100);

function actorOf(fighter: Fighter): p_fight_actor {
  const { number, person, skin_id = 0, level, star, hp } = fighter;
  return new p_fight_actor({
    actor_sn: number,
    actor_type: 1,
    type_id: person.id,
    hero_type_id: person.id,
    skin_id,
    level,
    star,
    stage: Math.floor(level / 2),
    hp: startOf(fighter),
    max_hp: hp,
    nation: nationOf(person),
  });
}
