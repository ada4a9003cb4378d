/** Who holds the passes of the campaign. */
import { numbersFrom } from '#core/config/cells';
import { Career } from '#core/constants/Career';
import { p_hero } from '#core/net/sharedRecords';
import { isNameless, type Person, rebels, withOwnFaces } from '../../content/people.ts';
import { careerOf, firstStarOf } from '../fighters.ts';
import { strengthen } from '../heroes/heroes.ts';
import { leaderId } from '../monsters.ts';
import { combatantOf, measuredBy, sumOf } from '../sides.ts';
import {
  armsAt,
  armyAt,
  commanderAt,
  commanders,
  enlisted,
  firstOfTheEvening,
  leaderOf,
  worthOfArmyAt,
} from './armies.ts';
import { enduranceAt, holdersOf, type Might, strongholds } from './chapterOne.ts';
import { chapterOf } from './chapters.ts';
import type { Combatant } from './combatants.ts';
import { type Custom, customOf } from './customs.ts';
import {
  battalionOf,
  type Resistance,
  resistanceAt,
  shareOf,
  type Tactic,
  trainingOfResisters,
  upgradesOfResisters,
} from './resistance.ts';

const mostGuards = 6;
const firstGuards = 2;
const passesPerGuard = 12;
const guardsAt = (pass: number) => Math.min(mostGuards, firstGuards + Math.ceil(pass / passesPerGuard));

/** The level of those who hold a pass. */
export const guardLevelOf = (pass: number) => strongholds[pass - 1]?.level ?? 13 + 0.45 * (pass - strongholds.length);

/** The fewest stars that heroes have behind the first chapter. Only soldiers have less. */
const leastStar = 3;
const isSoldier = (pass: number, person: Person) =>
  pass <= strongholds.length || (chapterOf(pass) === 2 && isNameless(person));

function guard(pass: number, place: number, person: Person, might: Might = {}): Combatant {
  const { level = guardLevelOf(pass), life = 1, attack = 1 } = might;
  const star = Math.max(firstStarOf(person), isSoldier(pass, person) ? 1 : leastStar);
  const hero = strengthen(new p_hero({ type_id: person.id, level, star }));
  const fighter = combatantOf(hero);
  return {
    ...fighter,
    place,
    person,
    level: Math.ceil(hero.level),
    // That of a hero who would be worth as much in the open field.
    power: Math.round(Math.sqrt(life * attack) * hero.power),
    hp: Math.round(enduranceAt(pass) * life * fighter.hp),
    attack: Math.round(attack * fighter.attack),
  };
}

/**
 * The soldiers on the way to the second city, who are rebels. Farther away, the people of great leaders hold the
 * passes.
 */
const soldiers = rebels.filter(isNameless);
/** By how many levels soldiers are trained better than heroes on the same pass. */
const veterans = 3;

function holdersAt(pass: number, count: number): readonly Person[] {
  if (chapterOf(pass) > 2) return armyAt(pass);
  const { leader: next } = commanders.find((one) => one.pass >= pass)!;
  const men = numbersFrom(0, count - 1).map((place) =>
    enlisted(soldiers[(7 * pass + 5 * place) % soldiers.length], next),
  );
  const leader = commanderAt(pass);
  return leader ? men.with(0, leader) : men;
}

/** Gives soldiers of a kind other faces from pass to pass. */
const inTurn = (pass: number, people: readonly Person[]) =>
  withOwnFaces(
    people,
    numbersFrom(1, pass % 3).flatMap(() => people),
  );

const battalion = (tactic: Tactic, leader: string, resistance?: Resistance) =>
  battalionOf(tactic, leader, resistance).map(({ place, person, might }) => ({
    ...guard(firstOfTheEvening, place, person, { level: trainingOfResisters, ...might }),
    ...upgradesOfResisters,
  }));

/**
 * An army with this tactic for modes whose enemies grow with the player. With a `strength` of 1 it beats his usual
 * line-up, and no better one.
 */
export function battalionAgainst(own: readonly Combatant[], tactic: Tactic, leader: string, strength: number) {
  const level = Math.round(own.reduce((sum, one) => sum + one.level, 0) / own.length);
  const side = battalion(tactic, leader).map((one) => ({ ...one, level }));
  return measuredBy(own, side, shareOf(tactic, strength));
}

/**
 * Who holds a pass of the campaign. It is the same for every player, so that he gets further by all that his heroes
 * gain, and not without. Only leaders are as strong as the heroes ask for who come to them first: see `assaults.ts`.
 */
export function garrisonOf(pass: number): Combatant[] {
  const leader = leaderOf(pass);
  return holdersWithArms(pass).map((one) => (one.person === leader ? { ...one, guise: leaderId(leader) } : one));
}

/** What the men of a pass without a leader were drilled for. */
const customOfSoldiers = (pass: number) =>
  chapterOf(pass) > 1 && !leaderOf(pass) ? customOf(pass, holdersAt(pass, guardsAt(pass)).map(careerOf)) : undefined;

export const customAt = (pass: number): Custom | undefined => strongholds[pass - 1]?.custom ?? customOfSoldiers(pass);

/**
 * How many times the life and the attack of his men a leader has: he stands long enough to use his great skill. Behind a
 * shield he needs less life for it.
 */
const lead = { life: 3, attack: 2 };
const leadBehindShield = { life: 1.8, attack: 2.8 };

/**
 * How much harder men strike where players would overrun them: right behind the first city, where these still grow fast,
 * and where returning players go on. From there it fades. With more life they would only make fights longer.
 */
function fierceness(pass: number): number {
  const [start, length] = pass < firstOfTheEvening ? [strongholds.length, 45] : [firstOfTheEvening, 130];
  return Math.max(1, 1.8 - (pass - start) / length);
}

/**
 * The power, as players read it, of men without a leader where returning players go on. It climbs gently, so that nobody
 * is just overrun. Whoever has changed his line-up for a leader who resists still gets on with it.
 */
const steadyPower = (pass: number) => (resistanceAt(pass - 1) ? 0.9 : 1) * (580_000 + 900 * (pass - firstOfTheEvening));

/** Arms men so that they have this power, whatever their formation is worth. */
function steady(pass: number, men: Combatant[]): Combatant[] {
  if (pass <= firstOfTheEvening || leaderOf(pass)) return men;
  const share = steadyPower(pass) / powerOfMen(pass, men);
  return men.map((one) => ({
    ...one,
    power: Math.round(share * one.power!),
    hp: Math.round(share * one.hp),
    attack: Math.round(share * one.attack),
  }));
}

function holdersWithArms(pass: number): Combatant[] {
  const stronghold = strongholds[pass - 1];
  if (stronghold) {
    return holdersOf(stronghold).map(({ place, person, might, drill, isCaptain }) => ({
      ...guard(pass, place, person, might),
      drill,
      guise: isCaptain ? leaderId(person) : undefined,
    }));
  }
  const resistance = resistanceAt(pass);
  if (resistance) return battalion(resistance.tactic, resistance.leader, resistance);
  const way = pass - strongholds.length;
  const arms = armsAt(pass);
  const might = { life: arms * (1 + 0.01 * way), attack: fierceness(pass) * arms * (1 + 0.004 * way) };
  const leader = commanderAt(pass);
  const custom = customOfSoldiers(pass);
  const men = inTurn(pass, holdersAt(pass, guardsAt(pass))).map((person, place) => {
    const level = guardLevelOf(pass) + (isSoldier(pass, person) ? veterans : 0);
    if (person === leader) {
      const { life, attack } = careerOf(leader) === Career.Guard ? leadBehindShield : lead;
      return guard(pass, place, person, { life: life * might.life, attack: attack * might.attack, level });
    }
    if (careerOf(person) !== custom?.career) return guard(pass, place, person, { ...might, level });
    const { drill, attack = 1 } = custom;
    return { ...guard(pass, place, person, { ...might, attack: attack * might.attack, level }), drill };
  });
  return steady(pass, men);
}

/**
 * How much the power of men behind the first chapter is worth against players who come so far. These bring ever more
 * that their own power hardly tells: a divine weapon, and gear that wards off blows.
 */
const worthAt = (pass: number) => Math.max(0.6, 0.95 - 0.003 * (pass - strongholds.length));

const powerOfMen = (pass: number, men: readonly Combatant[]) =>
  worthAt(pass) * worthOfArmyAt(pass) * sumOf(men, 'power');

/** The power of those who hold a pass, as the player reads it: with as much of it, a usual line-up is their match. */
export const powerAt = (pass: number): number =>
  strongholds[pass - 1]?.power ?? Math.round(powerOfMen(pass, garrisonOf(pass)));

/** The people whom the player sees on a pass. */
export const facesAt = (pass: number): Person[] => withOwnFaces(garrisonOf(pass).map(({ person }) => person));
