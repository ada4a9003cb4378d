import { p_fight_actor, p_fight_kv } from '#battle/recordMessages';
import { ActorType } from '#core/constants/ActorType';
import { p_kv } from '#core/net/sharedRecords';
import { feats } from '../../content/feats.ts';
import type { Person } from '../../content/people.ts';
import { type Virtue, virtues } from '../../content/virtues.ts';
import { Buff, greatSkillOf } from '../blows.ts';
import { Career, careerOf, nationOf, rivalry, rivals, starOfSkill } from '../fighters.ts';

/** A fighter before the battle. */
export interface Combatant {
  /** From 0 to 5; without one he stands where he comes in the list. */
  place?: number;
  person: Person;
  /** The monster that he is, for those who are larger than people. */
  monster?: number;
  /** The monster that he looks like, where he does as heroes do. */
  guise?: number;
  /** What he wears; his own clothes without it. */
  skin_id?: number;
  level: number;
  star: number;
  /** What his name has behind its plus; by his level without it. */
  stage?: number;
  hp: number;
  attack: number;
  /** What the player reads of a hero's strength. */
  power?: number;
  /** What upgrades have added to his defence against weapons, and to that against strategists, in shares of it. */
  phy_defence?: number;
  mgc_defence?: number;
  /** And to his speed: whoever has clearly more of it acts earlier. */
  speed?: number;
  /** Percent of the health that he brings along; all of it, unless he was hurt before. */
  health?: number;
  /** The level of his great skill, 1 unless it's said. */
  skill?: number;
  /** Somebody has seen to it that he is weak, for the whole fight. */
  isWeakened?: boolean;
  /** The round in which he reaches the field: until then he neither acts nor can be struck, then each of his blows is great. */
  arrival?: number;
  /** Needs less rest after it. */
  isQuick?: boolean;
  /** What he has been drilled for, beside what others of his career do. */
  drill?: Drill;
}

/**
 * To do something great in the first round, to take blows for whoever stands behind, or to be the one whose fall takes
 * the heart out of his comrades.
 */
export type Drill = 'begin' | 'cover' | 'hearten';

/** One in a battle. */
export interface Fighter extends Combatant {
  number: number;
  left: number;
  hurt: number;
  cure: number;
  /** The life that he can have: bosses change it. */
  most: number;
  /** The passive skills that he has learnt and that do something in fights, by their names. */
  virtues: readonly string[];
  /** The round in which he should have fallen and hasn't. */
  outlived?: number;
  /** By type: how strong they are, and the last round in which they work. */
  buffs: Map<number, { readonly share: number; readonly until: number }>;
}

export const mostRounds = 15;

/** Guards stop chargers, chargers ride down strategists, and no shield keeps off the strategists' fire. */
const prey: Readonly<Record<number, number>> = {
  [Career.Guard]: Career.Charger,
  [Career.Charger]: Career.Strategist,
  [Career.Strategist]: Career.Guard,
};
const advantage = 0.5;

export const sumOf = (side: readonly Fighter[], key: 'left' | 'hp') => side.reduce((sum, one) => sum + one[key], 0);

/** A few points of speed are lost in the turmoil: they would turn fights that line-ups shall decide. */
const pointsOfPace = 50;
export const paceOf = (one: Fighter) =>
  nameFor(one, 'outrun') ? Number.MAX_SAFE_INTEGER : Math.floor((one.speed ?? 0) / pointsOfPace);

export const isOnLeft = ({ number }: Fighter) => number < 100;
/** 0 is the front. */
export const rowOf = ({ number }: Fighter) => Math.floor(((number % 100) - 1) / 3);
export const columnOf = ({ number }: Fighter) => ((number % 100) - 1) % 3;

/** Weakness wears off by attacks: until its last round, nobody has more of them than rounds. */
export const attacksUntil = (last: number, round = 1) => last - round + 1;

export const virtuesOf = ({ person, star, monster }: Combatant): string[] =>
  monster ? [] : (feats[person.id]?.virtues.filter((name, i) => name in virtues && star >= starOfSkill(i + 1)) ?? []);
export const nameFor = (one: Fighter, virtue: Virtue) => one.virtues.find((name) => virtues[name] === virtue);

/** How strong a buff is that he has; 0 without it. */
export const shareOf = ({ buffs }: Fighter, buff: number) => buffs.get(buff)?.share ?? 0;
export const spiritOf = (one: Fighter) => (1 + shareOf(one, Buff.Courage)) * (1 - shareOf(one, Buff.Weakness));
export const defenceOf = ({ phy_defence = 0, mgc_defence = 0 }: Fighter, striker: Fighter) =>
  careerOf(striker.person) === Career.Strategist ? mgc_defence : phy_defence;

export const preysOn = (one: Fighter, other: Fighter) => prey[careerOf(one.person)] === careerOf(other.person);
export const areRivals = (one: Fighter, other: Fighter) => rivals[nationOf(one.person)] === nationOf(other.person);

/** How much harder he strikes the other for what the two are. */
export function edgeOver(one: Fighter, other: Fighter): number {
  const ofCareer = preysOn(one, other) ? 1 + advantage : preysOn(other, one) ? 1 - advantage : 1;
  return ofCareer * (areRivals(one, other) ? 1 + rivalry : 1);
}

export const twistOf = ({ id }: Person) => feats[id]?.twist;
/** First among men: where others strike one three times, he strikes three. */
export const strikesInTurn = ({ name }: Person) => name === '吕布';
/** How much harder the merciless strike whoever has less than half of his life. */
export const mercilessShare = 0.3;
export const mercyOf = ({ person }: Fighter, { left, hp }: Fighter, skill_id: number) =>
  skill_id === greatSkillOf(person) && twistOf(person) === 'merciless' && left < hp / 2 ? 1 + mercilessShare : 1;

export const vitalityOf = ({ number: key, most: val1, left: val2 }: Fighter) => new p_fight_kv({ key, val1, val2 });

export const startOf = ({ hp, health = 100 }: Combatant) => Math.ceil((hp * health) / 100);

export function actorOf(fighter: Fighter): p_fight_actor {
  const buff_list = fighter.isWeakened ? [new p_kv({ key: Buff.Weakness, val: attacksUntil(mostRounds) })] : [];
  const { number, person, monster = fighter.guise, skin_id = 0, level, star, hp } = fighter;
  const { stage = Math.floor(level / 2) } = fighter;
  return new p_fight_actor({
    actor_sn: number,
    actor_type: monster ? ActorType.Monster : ActorType.Hero,
    type_id: monster ?? person.id,
    hero_type_id: person.id,
    skin_id,
    level,
    star,
    stage,
    hp: startOf(fighter),
    max_hp: hp,
    nation: nationOf(person),
    buff_list,
  });
}
