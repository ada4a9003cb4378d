import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { p_hero } from '#core/net/sharedRecords';
import { placeCount } from '#modules/heroes/lineUp/LineUpDraft';
import { isNameless, type Person, personWith, rebels, withOwnFaces } from '../../content/people.ts';
import { type Player, perPlayer } from '../../server/World.ts';
import { Career, careerOf, firstStarOf } from '../fighters.ts';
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
import { fromWorst, successOf } from './suspense.ts';

const mostGuards = 6;
const firstGuards = 2;
const passesPerGuard = 12;
const guardsAt = (pass: number) => Math.min(mostGuards, firstGuards + Math.ceil(pass / passesPerGuard));

/** How well the guards of a pass are trained, behind the first chapter. */
export const guardLevelOf = (pass: number) => strongholds[pass - 1]?.level ?? 13 + 0.45 * (pass - strongholds.length);

/** Behind the first chapter, only soldiers have a lower rank. */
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
    hp: Math.round(enduranceAt(pass) * life * fighter.hp),
    attack: Math.round(attack * fighter.attack),
  };
}

/**
 * Around the second city the last of the rebels fight on, and the soldiers of those who pay them; farther away, the people
 * of great leaders hold the passes.
 */
const soldiers = rebels.filter(isNameless);
/** Who is left of them is trained better than heroes who hold such a pass. */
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

/** Soldiers of a kind take turns from pass to pass. */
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

/** The same army where foes grow with the player. With a strength of 1 it beats his usual line-up, and no other. */
export function battalionAgainst(own: readonly Combatant[], tactic: Tactic, leader: string, strength: number) {
  const level = Math.round(own.reduce((sum, one) => sum + one.level, 0) / own.length);
  const side = battalion(tactic, leader).map((one) => ({ ...one, level }));
  return measuredBy(own, side, shareOf(tactic, strength));
}

/**
 * Who holds a pass of the campaign: the same for every player, so that whatever his heroes gain brings him further, and
 * whoever goes on without training them is beaten. Only those who resist arm themselves better against the strong.
 */
export function garrisonOf(pass: number): Combatant[] {
  const leader = leaderOf(pass);
  return holdersWithArms(pass).map((one) => (one.person === leader ? { ...one, guise: leaderId(leader) } : one));
}

/** What soldiers without a leader do together. Behind the second chapter armies are known by their famous. */
const customOfSoldiers = (pass: number) =>
  chapterOf(pass) === 2 && !leaderOf(pass) ? customOf(pass, holdersAt(pass, guardsAt(pass)).map(careerOf)) : undefined;

export const customAt = (pass: number): Custom | undefined => strongholds[pass - 1]?.custom ?? customOfSoldiers(pass);

/** Whoever leads stands long enough to do something great, and is felt more than his men. */
const lead = { life: 4, attack: 1.5 };

function holdersWithArms(pass: number): Combatant[] {
  const stronghold = strongholds[pass - 1];
  if (stronghold) {
    return holdersOf(stronghold).map(({ place, person, might, drill }) => ({
      ...guard(pass, place, person, might),
      drill,
    }));
  }
  const resistance = resistanceAt(pass);
  if (resistance) return battalion(resistance.tactic, resistance.leader, resistance);
  const way = pass - strongholds.length;
  const arms = armsAt(pass);
  const might = { life: arms * (1 + 0.01 * way), attack: arms * (1 + 0.004 * way) };
  const leader = commanderAt(pass);
  const custom = customOfSoldiers(pass);
  return inTurn(pass, holdersAt(pass, guardsAt(pass))).map((person, place) => {
    const level = guardLevelOf(pass) + (isSoldier(pass, person) ? veterans : 0);
    if (person === leader) {
      return guard(pass, place, person, { life: lead.life * might.life, attack: lead.attack * might.attack, level });
    }
    if (careerOf(person) !== custom?.career) return guard(pass, place, person, { ...might, level });
    const { drill, attack = 1 } = custom;
    return { ...guard(pass, place, person, { ...might, attack: attack * might.attack, level }), drill };
  });
}

/** Whom one sees on a pass. */
export const facesAt = (pass: number): Person[] => withOwnFaces(garrisonOf(pass).map(({ person }) => person));

/** Whoever resists has armed for those who came first. What they learn after a defeat brings them further. */
function holdersFor(player: Player, pass: number, own: readonly Combatant[]): Combatant[] {
  const holders = garrisonOf(pass);
  if (!resistanceAt(pass)) return holders;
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

/** Who makes room for the rescuer where all places are taken: the weakest, but a healer or a strategist last. */
function restingAmong(fielded: readonly Combatant[]): Combatant | undefined {
  if (fielded.length < placeCount || fielded.some(isRescuer)) return undefined;
  const isNeeded = ({ person }: Combatant) =>
    Number(careerOf(person) === Career.Healer || careerOf(person) === Career.Strategist);
  return [...fielded].sort((a, b) => isNeeded(a) - isNeeded(b) || a.attack * a.hp - b.attack * b.hp)[0];
}

/**
 * The rescuer takes a free place, in front if there is one: all others stay where the player has put them.
 * Whoever has him already misses him until then: nobody comes to his own help.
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

/** Which of those whom the player sends stays in camp for the rescuer. */
export const restingFor = (player: Player, sent: readonly number[]): Person | undefined =>
  restingAmong(ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE, sent))?.person;

/** So many fights tell how one of them mostly ends: in the first chapter, and behind it. */
const trials = { early: 5, later: 9 };
const isEarly = (pass: number) => pass <= strongholds.length;
const trialsAt = (pass: number) => (isEarly(pass) ? trials.early : trials.later);

/** Whether a side mostly beats those who hold a pass, without a divine weapon. */
export function beatsGarrison(side: readonly Combatant[], pass: number): boolean {
  const own = pass === rescue.pass ? withRescuer(side) : side;
  const holders = garrisonOf(pass);
  const most = Math.ceil(trialsAt(pass) / 2);
  let won = 0;
  let lost = 0;
  while (won < most && lost < most) {
    if (new Battle(own, holders, `pass ${pass}, ${won + lost}`).isWon) won++;
    else lost++;
  }
  return won === most;
}

/** How strong each line-up was that the player has last sent to a pass, and how well it did. */
const lastTries = perPlayer(() => new Map<string, { readonly own: readonly Combatant[]; readonly success: number }>());

const tryOf = (pass: number, own: readonly Combatant[]) =>
  [pass, ...own.map(({ place, person }) => `${place}:${person.id}`)].join();

/** The result tells in hundredths how many foes are left. */
const leastProgress = 0.01;

/**
 * Whoever comes again with the same line-up, and nobody in it weaker, does no worse, however the dice fall. If somebody has
 * become stronger he gets further, but a fight that is mostly lost isn't won by that.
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

/** One way in which a fight with a pass goes, which is another one with each `luck`. */
function tryOut(player: Player, pass: number, own: readonly Combatant[], luck: string, turningPoint?: number): Battle {
  const side = pass === rescue.pass ? withRescuer(own) : own;
  const holders = holdersFor(player, pass, own);
  // Beginners who train try their luck anew. Later the dice don't hang on how strong somebody is.
  const dice = isEarly(pass) ? `pass ${pass} ${sumOf(own, 'attack')}${luck}` : `pass ${pass}${luck}`;
  return new Battle(side, holders, dice, carriedBy(player), undefined, turningPoint);
}

/** The ways in which such a fight goes, the worst one first. */
const waysOf = (player: Player, pass: number, own: readonly Combatant[], tries = trialsAt(pass)) =>
  fromWorst(tries, (way) => tryOut(player, pass, own, `, ${way}`));

/** How well a side would do, without a fight; with few `tries` it is a guess. */
export const prospectOf = (player: Player, pass: number, own: readonly Combatant[], tries = trialsAt(pass)) =>
  successOf(waysOf(player, pass, own, tries)[Math.floor(tries / 2)]);
/** From this prospect on the fight is won. */
export const victory = 1;

/**
 * The player's heroes, those of his line-up if he sends no others, against a pass. It ends as such fights mostly do; a
 * single one with some `luck` may not.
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
