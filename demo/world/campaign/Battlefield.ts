import { leftWeapon, rightWeapon } from '#battle/actors';
import {
  BuffTime,
  HurtExtra,
  HurtMark,
  HurtType,
  p_actor_buff,
  p_fight_hurt,
  p_fight_kv,
  type p_fight_rnd,
  p_fight_turn,
  p_fight_wpn,
  p_rnd_event,
  p_skill_buff,
} from '#battle/recordMessages';
import { ActorType } from '#core/constants/ActorType';
import { Career } from '#core/constants/Career';
import { p_actor_stat, p_kv } from '#core/net/sharedRecords';
import { type Dice, random } from '../../art/random.ts';
import { withOwnFaces } from '../../content/people.ts';
import { wordOfVirtue } from '../../content/virtues.ts';
import { Buff, counterMark } from '../blows.ts';
import { careerOf } from '../fighters.ts';
import {
  actorOf,
  areRivals,
  attacksUntil,
  type Combatant,
  columnOf,
  defenceOf,
  edgeOver,
  type Fighter,
  isOnLeft,
  mostRounds,
  nameFor,
  preysOn,
  rowOf,
  shareOf,
  spiritOf,
  startOf,
  sumOf,
  virtuesOf,
} from './combatants.ts';
import { twistOf } from './twists.ts';

/** The divine weapon that a side carries. */
export interface CarriedWeapon {
  readonly type_id: number;
  readonly skill_id: number;
  /** How strongly it strikes each enemy that it reaches, as a share of the attack of the side's first fighter. */
  readonly force: number;
  /** The only row that it reaches, as long as anybody stands there; 0 is the front. */
  readonly row?: number;
  /** The buff that it leaves on the enemy with the strongest attack. */
  readonly leaves?: number;
  /** The buffs that it takes from all enemies whom it strikes. */
  readonly takes?: readonly number[];
}

const buffRounds = 2;
/**
 * Careers that can't decide a fight alone. If only they are left, each blow on them is so many times as hard, to end
 * the fight.
 */
const followers: readonly number[] = [Career.Supporter, Career.Healer];
const rout = 5;
export const wounds: readonly number[] = [Buff.Burn, Buff.Frost, Buff.Shock];
const ailments = [...wounds, Buff.Weakness];
/** What the weakened lose of their attack. */
export const weakness = 0.15;

/** How much of a hurt a shield has kept off, and how much has come through. */
export const shielded = (val1: number, val2: number) => new p_fight_kv({ key: HurtExtra.Shield, val1, val2 });

/** The chances of a lucky blow, and what luck makes of its strength. */
const luck = { dodge: 0.03, block: 0.07, blocked: 0.6, critical: 0.12, doubled: 1.5, spread: 0.05 };

/** How strongly fortune can favour a side, which then hits harder and misses less than the other. */
const favour = 1.8;

/**
 * What all of a battle's rules build on: who stands where, in which order enemies are struck, what a blow costs, and
 * how long buffs last.
 */
export class Battlefield {
  readonly rounds: p_fight_rnd[] = [];
  /** By how much of its life the left side was ahead after each round, from -1 to 1. */
  readonly leads: number[] = [];
  protected readonly fighters: Fighter[];
  private readonly dice: Dice;
  protected readonly weapons: { readonly number: number; readonly weapon: CarriedWeapon; hurt: number }[];
  /** The round in which fortune turns from the right side to the left; 0 if it favours nobody, as in most fights. */
  private readonly turningPoint: number;

  constructor(
    left: readonly Combatant[],
    right: readonly Combatant[],
    seed: string,
    ownWeapon?: CarriedWeapon,
    othersWeapon?: CarriedWeapon,
    turningPoint = 0,
  ) {
    this.turningPoint = turningPoint;
    this.dice = random(seed);
    const carried = [
      { number: leftWeapon, weapon: ownWeapon },
      { number: rightWeapon, weapon: othersWeapon },
    ];
    this.weapons = carried.flatMap(({ number, weapon }) => (weapon ? [{ number, weapon, hurt: 0 }] : []));
    const join = (side: readonly Combatant[], first: number) => {
      const people = withOwnFaces(side.map(({ person }) => person));
      return side.map((one, index) => ({
        ...one,
        person: people[index],
        virtues: virtuesOf(one),
        number: first + (one.place ?? index),
        left: startOf(one),
        most: one.hp,
        hurt: 0,
        cure: 0,
        buffs: new Map(one.isWeakened ? [[Buff.Weakness, { share: weakness, until: mostRounds }]] : []),
      }));
    };
    this.fighters = [...join(left, 1), ...join(right, 101)];
  }

  /** Whether nobody is left on the right side. */
  get isWon(): boolean {
    return !this.standing(false);
  }

  /**
   * How much health the fighters of a side have left, in percent, by their places. Whoever still stands has at least
   * one.
   */
  healthOn(side: 'left' | 'right'): Map<number, number> {
    const fighters = this.fighters.filter((one) => isOnLeft(one) === (side === 'left'));
    return new Map(fighters.map(({ number, left, hp }) => [(number % 100) - 1, Math.ceil((100 * left) / hp)]));
  }

  protected standing(isLeft: boolean): number {
    return this.fighters.filter((one) => one.left > 0 && isOnLeft(one) === isLeft).length;
  }

  private isRouted(one: Fighter): boolean {
    const own = this.fighters.filter((other) => other.left > 0 && isOnLeft(other) === isOnLeft(one));
    const others = this.fighters.filter((other) => other.left > 0 && isOnLeft(other) !== isOnLeft(one));
    const isLed = own.some(({ monster, person }) => monster || !followers.includes(careerOf(person)));
    return !isLed && sumOf(own, 'left') < sumOf(others, 'left');
  }

  protected isThere({ left, arrival = 1 }: Fighter): boolean {
    return left > 0 && arrival <= this.round;
  }

  protected lifeOf(isLeft: boolean): number {
    const side = this.fighters.filter((one) => isOnLeft(one) === isLeft);
    return sumOf(side, 'left') / sumOf(side, 'hp');
  }

  /** The round that is fought now, counted from 1. */
  protected get round(): number {
    return this.rounds.length + 1;
  }

  // ---- the sides ----

  /** The enemies of a fighter, in the order in which he would strike them. */
  protected enemiesOf(one: Fighter): Fighter[] {
    const career = careerOf(one.person);
    const enemies = this.fighters.filter((other) => this.isThere(other) && isOnLeft(other) !== isOnLeft(one));
    /**
     * Chargers leap over the front row. Guards take the blows for the others of their row, except from strategists.
     * Whoever taunts is struck before all others, except by chargers, who are past him already.
     */
    const rank = (other: Fighter) => {
      const isFar = career === Career.Charger ? rowOf(other) === 0 : rowOf(other) === 1;
      const isCovered = career !== Career.Strategist && careerOf(other.person) !== Career.Guard;
      const isTaunting = career !== Career.Charger && other.buffs.has(Buff.Taunt);
      return (
        (isTaunting ? -1000 : 0) +
        100 * Number(isFar) +
        10 * Number(isCovered) +
        Math.abs(columnOf(one) - columnOf(other))
      );
    };
    return enemies.sort((a, b) => rank(a) - rank(b));
  }

  protected comradesOf(one: Fighter): Fighter[] {
    return this.fighters.filter((other) => other !== one && this.isThere(other) && isOnLeft(other) === isOnLeft(one));
  }

  protected weakestOf(fighters: readonly Fighter[]): Fighter | undefined {
    return [...fighters].sort((a, b) => a.left / a.hp - b.left / b.hp)[0];
  }

  // ---- blows ----

  protected hurt(one: Fighter, enemy: Fighter, force: number): p_fight_hurt {
    const hurt = { dest_actor_sn: enemy.number, dest_val: enemy.left };
    const chance = this.dice.next() ** this.fortuneOf(one);
    if (chance < luck.dodge && !areRivals(one, enemy)) return new p_fight_hurt({ ...hurt, hurt_type: HurtType.Dodge });
    const isBlocked = chance < luck.dodge + luck.block;
    const isCritical = chance > 1 - luck.critical;
    const unblocked = isCritical ? luck.doubled : 1;
    const fortune = isBlocked ? luck.blocked : unblocked;
    const edge = edgeOver(one, enemy) * (this.isRouted(enemy) ? rout : 1);
    const whole = (one.attack * force * fortune * edge * spiritOf(one) * this.spread) / (1 + defenceOf(enemy, one));
    const shield = shareOf(enemy, Buff.Shield);
    const amount = Math.round(whole * (1 - shield));
    const defiance = this.defianceOf(enemy, amount);
    enemy.left = Math.max(defiance ? 1 : 0, enemy.left - amount);
    one.hurt += amount;
    const params = [
      isBlocked && HurtMark.Block,
      isCritical && HurtMark.Critical,
      preysOn(one, enemy) && counterMark,
      defiance,
    ];
    return new p_fight_hurt({
      ...hurt,
      hurt_type: HurtType.HitPoints,
      hurt_val: -amount,
      dest_val: enemy.left,
      params: params.filter((one) => one !== false),
      extras: shield > 0 ? [shielded(Math.round(whole * shield), -amount)] : [],
    });
  }

  private fortuneOf(one: Fighter): number {
    if (this.turningPoint === 0) return 1;
    return isOnLeft(one) === this.round >= this.turningPoint ? 1 / favour : favour;
  }

  /**
   * The word of the skill that keeps somebody up after a mortal blow, or false if he falls. It works once in a fight,
   * until the end of the round.
   */
  private defianceOf(one: Fighter, amount: number): number | false {
    const name = nameFor(one, 'outlive');
    if (!name || amount < one.left) return false;
    one.outlived ??= this.round;
    return one.outlived === this.round && wordOfVirtue(name);
  }

  protected loss({ number, left }: Fighter, amount: number): p_fight_hurt {
    return new p_fight_hurt({
      hurt_type: HurtType.HitPoints,
      dest_actor_sn: number,
      hurt_val: -amount,
      dest_val: left,
    });
  }

  protected get spread(): number {
    return this.dice.between(1 - luck.spread, 1 + luck.spread);
  }

  // ---- buffs ----

  /** The last round in which the buffs of his great skill work. */
  protected endFor({ person }: Fighter): number {
    return this.round + buffRounds - (twistOf(person).isLong ? 0 : 1);
  }

  protected giveBuff(
    fighters: readonly Fighter[],
    buff_type: number,
    share: number,
    until = this.round + buffRounds - 1,
  ): p_skill_buff {
    const actor_list = fighters.map(({ number: key, buffs }) => {
      const own = buffs.get(buff_type);
      // A buff that is stronger and lasts longer isn't replaced.
      const lasting = own && own.share >= share && own.until > until ? own : { share, until };
      buffs.set(buff_type, lasting);
      return new p_kv({ key, val: buff_type === Buff.Weakness ? attacksUntil(lasting.until, this.round) : 1 });
    });
    return new p_skill_buff({ buff_type, actor_list });
  }

  /** Gives a buff that shows before the blows of the same skill. */
  protected giveAtOnce(...gift: Parameters<Battlefield['giveBuff']>): p_skill_buff {
    return Object.assign(this.giveBuff(...gift), { before_hurt: BuffTime.BeforeHit });
  }

  protected driveOut(
    { number, left, buffs }: Fighter,
    effect_id: number,
    from: readonly number[] = ailments,
  ): p_fight_hurt[] {
    const params = from.filter((ailment) => buffs.delete(ailment));
    if (params.length === 0) return [];
    return [
      new p_fight_hurt({ hurt_type: HurtType.BuffsRemoved, dest_actor_sn: number, dest_val: left, effect_id, params }),
    ];
  }

  protected endBuffs(): p_rnd_event[] {
    const del_buffs = this.fighters.flatMap(({ number: actor_sn, buffs }) => {
      const buff_types = [...buffs].filter(([, { until }]) => until <= this.round).map(([type]) => type);
      for (const type of buff_types) buffs.delete(type);
      return buff_types.length > 0 ? [new p_actor_buff({ actor_sn, buff_types })] : [];
    });
    return del_buffs.length > 0 ? [new p_rnd_event({ del_buffs })] : [];
  }

  // ---- the record ----

  get turn(): p_fight_turn {
    const actors = this.fighters.map(actorOf);
    const weaponOf = (side: number) =>
      this.weapons
        .filter(({ number }) => number === side)
        .map(({ number, weapon }) => new p_fight_wpn({ wpn_sn: number, ...weapon }));
    return new p_fight_turn({
      turn: 1,
      max_round: mostRounds,
      left_actors: actors.filter(({ actor_sn }) => actor_sn < 100),
      right_actors: actors.filter(({ actor_sn }) => actor_sn > 100),
      left_wpns: weaponOf(leftWeapon),
      right_wpns: weaponOf(rightWeapon),
      rounds: this.rounds,
      stat_list: this.statistics,
    });
  }

  /** How much damage the left side has done, with its weapon. */
  get damage(): number {
    const own = [...this.fighters.filter(isOnLeft), ...this.weapons.filter(({ number }) => number === leftWeapon)];
    return Math.round(own.reduce((sum, { hurt }) => sum + hurt, 0));
  }

  get statistics(): p_actor_stat[] {
    return [
      ...this.fighters.map(({ number: actor_sn, person: { id }, hurt, cure }) => {
        return new p_actor_stat({ actor_sn, actor_type: ActorType.Hero, type_id: id, hero_type_id: id, hurt, cure });
      }),
      ...this.weapons.map(
        ({ number: actor_sn, hurt }) => new p_actor_stat({ actor_sn, actor_type: ActorType.Hero, hurt }),
      ),
    ];
  }
}
