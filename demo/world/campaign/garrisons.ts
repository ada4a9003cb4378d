import { numbersFrom } from '#core/config/cells';
import { Career } from '#core/constants/Career';
import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { p_hero } from '#core/net/sharedRecords';
import { bySpare } from '#modules/heroes/lineUp/guestPlace';
import { isNameless, type Person, personWith, rebels, withOwnFaces } from '../../content/people.ts';
import { type Player, perPlayer } from '../../server/World.ts';
import { careerOf, firstStarOf } from '../fighters.ts';
import { carriedBy } from '../gear/divineWeapons.ts';
import { strengthen } from '../heroes/heroes.ts';
import { leaderId } from '../monsters.ts';
import { combatantOf, firstSide, measuredBy, ownSide, sumOf } from '../sides.ts';
import { armsAt, armyAt, commanderAt, commanders, enlisted, firstOfTheEvening, leaderOf } from './armies.ts';
import { Battle } from './battle.ts';
import { enduranceAt, holdersOf, type Might, rescue, strongholds } from './chapterOne.ts';
import { chapterOf } from './chapters.ts';
import type { Combatant } from './combatants.ts';
import { type Custom, customOf } from './customs.ts';
import {
  battalionOf,
  opponentsOfResisters,
  type Resistance,
  resistanceAt,
  shareOf,
  type Tactic,
  trainingOfResisters,
  upgradesOfResisters,
} from './resistance.ts';
import { fromWorst, isMostlyWon, successOf } from './suspense.ts';
import { measuredAt } from './worthyFoes.ts';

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
 * gain, and not without. Only leaders are as strong as the heroes ask for who come to them first: see `holdersFor`.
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
 * How much stronger men without a leader are where returning players go on: these beat them with a line-up that they fear,
 * and lose with one that has no answer to them. It fades, as the last passes ask for all that heroes can learn anyway.
 */
function steadfastnessAt(pass: number): number {
  if (pass <= firstOfTheEvening || leaderOf(pass)) return 1;
  return Math.max(1, 1.4 - (pass - firstOfTheEvening) / 250);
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
  const arms = armsAt(pass) * steadfastnessAt(pass);
  const might = { life: arms * (1 + 0.01 * way), attack: fierceness(pass) * arms * (1 + 0.004 * way) };
  const leader = commanderAt(pass);
  const custom = customOfSoldiers(pass);
  return inTurn(pass, holdersAt(pass, guardsAt(pass))).map((person, place) => {
    const level = guardLevelOf(pass) + (isSoldier(pass, person) ? veterans : 0);
    if (person === leader) {
      const { life, attack } = careerOf(leader) === Career.Guard ? leadBehindShield : lead;
      return guard(pass, place, person, { life: life * might.life, attack: attack * might.attack, level });
    }
    if (careerOf(person) !== custom?.career) return guard(pass, place, person, { ...might, level });
    const { drill, attack = 1 } = custom;
    return { ...guard(pass, place, person, { ...might, attack: attack * might.attack, level }), drill };
  });
}

/** The people whom the player sees on a pass. */
export const facesAt = (pass: number): Person[] => withOwnFaces(garrisonOf(pass).map(({ person }) => person));

/**
 * Who holds a pass against this player. Resistances are armed for the heroes with whom he has come there first: what
 * these learn after a defeat brings him further.
 */
function holdersFor(player: Player, pass: number, own: readonly Combatant[]): Combatant[] {
  const holders = garrisonOf(pass);
  if (!resistanceAt(pass)) return measuredAt(player, pass, own, holders);
  const first = firstSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE, pass, own);
  const growth = (key: 'hp' | 'attack') => Math.max(1, sumOf(first, key) / opponentsOfResisters[key]);
  const life = growth('hp');
  const attack = growth('attack');
  const level = Math.max(trainingOfResisters, Math.round(sumOf(first, 'level') / Math.max(1, first.length)));
  return holders.map((one) => ({
    ...one,
    level,
    hp: Math.round(life * one.hp),
    attack: Math.round(attack * one.attack),
  }));
}

const isRescuer = ({ person }: Combatant) => person.id === rescue.hero;

/** The hero who stays in camp if the rescuer finds no free place: the weakest, but a healer or a strategist last. */
function restingAmong(fielded: readonly Combatant[]): Combatant | undefined {
  if (fielded.length < placeCount || fielded.some(isRescuer)) return undefined;
  const judge = ({ person, power = 0 }: Combatant) => ({ career: careerOf(person), power });
  return [...fielded].sort((a, b) => bySpare(judge(a), judge(b)))[0];
}

/**
 * The player's side with the rescuer. He takes a free place, in front if there is one, and all others keep theirs. A
 * player who has the same hero already fights without him, as he can't come to his own rescue.
 */
function withRescuer(fielded: readonly Combatant[]): Combatant[] {
  const resting = restingAmong(fielded);
  const own = fielded.filter((one) => one !== resting && !isRescuer(one));
  const person = personWith(rescue.hero);
  const hero = strengthen(new p_hero({ type_id: person.id, level: rescue.level, star: firstStarOf(person) }));
  const { round: arrival, force, speed } = rescue;
  const fighter = combatantOf(hero);
  const place = numbersFrom(0, placeCount - 1).find((free) => own.every((one) => one.place !== free));
  return [...own, { ...fighter, place, arrival, speed, attack: force * fighter.attack }];
}

/** The one of the `sent` heroes who stays in camp for the rescuer. */
export const restingFor = (player: Player, sent: readonly number[]): Person | undefined =>
  restingAmong(ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE, sent))?.person;

/** How many fights are tried out to find how one mostly ends: in the first chapter, and behind it. */
const trials = { early: 5, later: 9 };
const isEarly = (pass: number) => pass <= strongholds.length;
const trialsAt = (pass: number) => (isEarly(pass) ? trials.early : trials.later);

/** Whether a side mostly beats those who hold a pass, without a divine weapon. */
export function beatsGarrison(side: readonly Combatant[], pass: number): boolean {
  const own = pass === rescue.pass ? withRescuer(side) : side;
  const holders = garrisonOf(pass);
  return isMostlyWon(trialsAt(pass), (way) => new Battle(own, holders, `pass ${pass}, ${way}`).isWon);
}

/** For each line-up that the player has sent to a pass: how strong it was, and how well it did. */
const lastTries = perPlayer(() => new Map<string, { readonly own: readonly Combatant[]; readonly success: number }>());

const tryOf = (pass: number, own: readonly Combatant[]) =>
  [pass, ...own.map(({ place, person }) => `${place}:${person.id}`)].join();

/** The smallest progress that the result shows, as it tells in hundredths how many enemies are left. */
const leastProgress = 0.01;

/**
 * Chooses the way in which a fight goes so that the player never does worse with the same line-up, unless a hero has
 * become weaker. With a stronger hero he gets further, but a fight that is mostly lost isn't won by that.
 */
function noWorseThanBefore(player: Player, pass: number, own: readonly Combatant[], ways: readonly Battle[]): Battle {
  const last = lastTries(player).get(tryOf(pass, own));
  const gains = last?.own.map((before, index) => (own[index].power ?? 0) - (before.power ?? 0)) ?? [];
  if (!last || gains.some((gain) => gain < 0)) return ways[0];
  const reaching = (success: number) => ways.find((one) => successOf(one) >= success);
  const usual = reaching(last.success) ?? ways.at(-1)!;
  const further = gains.some((gain) => gain > 0) ? reaching(last.success + leastProgress) : undefined;
  return further?.isWon === usual.isWon ? further : usual;
}

/** Fights once for a pass. Another `luck` gives another course. */
function tryOut(player: Player, pass: number, own: readonly Combatant[], luck: string, turningPoint?: number): Battle {
  const side = pass === rescue.pass ? withRescuer(own) : own;
  const holders = holdersFor(player, pass, own);
  // In the first chapter, training changes the dice. Later it doesn't, so that a stronger hero is never worse off.
  const dice = isEarly(pass) ? `pass ${pass} ${sumOf(own, 'attack')}${luck}` : `pass ${pass}${luck}`;
  return new Battle(side, holders, dice, carriedBy(player), undefined, turningPoint);
}

/** Several courses of the same fight, the worst first. */
const waysOf = (player: Player, pass: number, own: readonly Combatant[], tries = trialsAt(pass)) =>
  fromWorst(tries, (way) => tryOut(player, pass, own, `, ${way}`));

/** How well a side would mostly do against a pass. With fewer `tries` the answer is quicker and less sure. */
export const prospectOf = (player: Player, pass: number, own: readonly Combatant[], tries = trialsAt(pass)) =>
  successOf(waysOf(player, pass, own, tries)[Math.floor(tries / 2)]);
/** A prospect above this number is a victory. */
export const victory = 1;

/**
 * The fight of the player's line-up, or of the heroes whom he has `sent`, for a pass. It goes as such fights mostly do;
 * with a `luck` it is a single course, which may end otherwise.
 */
export function assault(
  player: Player,
  pass: number,
  sent?: readonly number[],
  luck?: string,
  turningPoint?: number,
): Battle {
  const own = ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE, sent);
  if (luck !== undefined) return tryOut(player, pass, own, luck, turningPoint);
  const better = waysOf(player, pass, own).slice(Math.floor(trialsAt(pass) / 2));
  const usual = noWorseThanBefore(player, pass, own, better);
  lastTries(player).set(tryOf(pass, own), { own, success: successOf(usual) });
  return usual;
}
