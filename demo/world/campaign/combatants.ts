import { p_fight_actor, p_fight_kv } from '#battle/recordMessages';
import { ActorType } from '#core/constants/ActorType';
import { Career } from '#core/constants/Career';
import { p_kv } from '#core/net/sharedRecords';
import { feats } from '../../content/feats.ts';
import type { Person } from '../../content/people.ts';
import { type Virtue, virtues } from '../../content/virtues.ts';
import { Buff } from '../blows.ts';
import { careerOf, nationOf, rivalry, rivals, starOfSkill } from '../fighters.ts';

/** Somebody as he comes to a battle. */
export interface Combatant {
  /** His place, from 0 to 5. Without it, his place in the list counts. */
  place?: number;
  person: Person;
  /** The number of the monster that he is: a boss, who is larger than people and fights by rules of his own. */
  monster?: number;
  /** The number of the monster that he looks like, though he fights as heroes do. */
  guise?: number;
  /** What he wears, if it isn't his own clothes. */
  skin_id?: number;
  level: number;
  star: number;
  /** The number behind the plus of his name. Without it, it follows from his level. */
  stage?: number;
  hp: number;
  attack: number;
  /** His power, as the player reads it. */
  power?: number;
  /** What upgrades add to his defence against weapons and against strategists, as shares of it. */
  phy_defence?: number;
  mgc_defence?: number;
  /** What upgrades add to his speed. Whoever has clearly more of it acts earlier. */
  speed?: number;
  /** How much of his health he brings along, in percent. Without it, all. */
  health?: number;
  /** The level of his great skill. Without it, 1. */
  skill?: number;
  /** Whether he is weakened for the whole fight. */
  isWeakened?: boolean;
  /**
   * The round in which he reaches the field. Before it he neither acts nor can be struck; from then on he uses his
   * great skill in each round.
   */
  arrival?: number;
  /** Whether he uses his great skill in every second round, instead of every third. */
  isQuick?: boolean;
  /** What he was drilled for, beside what others of his career do. */
  drill?: Drill;
}

/**
 * `begin`: to use the great skill in the first round already; `cover`: to take blows for whoever stands behind him;
 * `hearten`: to be the one whose fall weakens his comrades.
 */
export type Drill = 'begin' | 'cover' | 'hearten';

/** Somebody in a battle. */
export interface Fighter extends Combatant {
  number: number;
  left: number;
  hurt: number;
  cure: number;
  /** The greatest life that he can have. Bosses change it. */
  most: number;
  /** The names of the passive skills that he has learnt and that do something in fights. */
  virtues: readonly string[];
  /** The round in which a skill has kept him up after a mortal blow. */
  outlived?: number;
  /** His buffs by type: how strong they are, and the last round in which they work. */
  buffs: Map<number, { readonly share: number; readonly until: number }>;
}

export const mostRounds = 15;

/**
 * Which career each one is strong against: guards stop chargers, chargers ride down strategists, and no shield keeps
 * off the strategists' fire.
 */
const prey: Readonly<Record<number, number>> = {
  [Career.Guard]: Career.Charger,
  [Career.Charger]: Career.Strategist,
  [Career.Strategist]: Career.Guard,
};
const advantage = 0.5;

export const sumOf = (side: readonly Fighter[], key: 'left' | 'hp') => side.reduce((sum, one) => sum + one[key], 0);

/**
 * Only so many points of speed let somebody act earlier. Smaller differences don't count, as they would decide fights
 * that line-ups should decide.
 */
const pointsOfPace = 50;
export const paceOf = (one: Fighter) =>
  nameFor(one, 'outrun') ? Number.MAX_SAFE_INTEGER : Math.floor((one.speed ?? 0) / pointsOfPace);

export const isOnLeft = ({ number }: Fighter) => number < 100;
/** The row in which somebody stands; 0 is the front. */
export const rowOf = ({ number }: Fighter) => Math.floor(((number % 100) - 1) / 3);
export const columnOf = ({ number }: Fighter) => ((number % 100) - 1) % 3;

/** How many attacks weakness lasts: it ends with attacks, and nobody has more of these than rounds. */
export const attacksUntil = (last: number, round = 1) => last - round + 1;

/** The names of the passive skills that somebody has learnt and that do something in fights. Bosses have none. */
export function virtuesOf({ person, star, monster }: Combatant): string[] {
  const names = monster ? [] : (feats[person.id]?.virtues ?? []);
  return names.filter((name, index) => name in virtues && star >= starOfSkill(index + 1));
}

export const nameFor = (one: Fighter, virtue: Virtue) => one.virtues.find((name) => virtues[name] === virtue);

/** How strong a buff of somebody is; 0 if he hasn't got it. */
export const shareOf = ({ buffs }: Fighter, buff: number) => buffs.get(buff)?.share ?? 0;
export const spiritOf = (one: Fighter) => (1 + shareOf(one, Buff.Courage)) * (1 - shareOf(one, Buff.Weakness));
export const defenceOf = ({ phy_defence = 0, mgc_defence = 0 }: Fighter, striker: Fighter) =>
  careerOf(striker.person) === Career.Strategist ? mgc_defence : phy_defence;

export const preysOn = (one: Fighter, other: Fighter) => prey[careerOf(one.person)] === careerOf(other.person);
export const areRivals = (one: Fighter, other: Fighter) => rivals[nationOf(one.person)] === nationOf(other.person);

function edgeOfCareer(one: Fighter, other: Fighter): number {
  if (preysOn(one, other)) return 1 + advantage;
  return preysOn(other, one) ? 1 - advantage : 1;
}

/** How many times as hard somebody strikes another one for their careers and nations. */
export const edgeOver = (one: Fighter, other: Fighter): number =>
  edgeOfCareer(one, other) * (areRivals(one, other) ? 1 + rivalry : 1);

/** Whether his great skill strikes three enemies in turn. That of other strikers strikes one three times. */
export const strikesInTurn = ({ name }: Person) => name === '吕布';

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
