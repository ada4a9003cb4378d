/** The fights for the passes of the campaign: how they go against those who hold them. */
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { p_hero } from '#core/net/sharedRecords';
import { bySpare } from '#modules/heroes/lineUp/guestPlace';
import { type Person, personWith } from '../../content/people.ts';
import { type Player, perPlayer } from '../../server/World.ts';
import { careerOf, firstStarOf } from '../fighters.ts';
import { carriedBy } from '../gear/divineWeapons.ts';
import { strengthen } from '../heroes/heroes.ts';
import { combatantOf, firstSide, ownSide, sumOf } from '../sides.ts';
import { Battle } from './battle.ts';
import { rescue, strongholds } from './chapterOne.ts';
import type { Combatant } from './combatants.ts';
import { garrisonOf } from './garrisons.ts';
import { opponentsOfResisters, resistanceAt, trainingOfResisters } from './resistance.ts';
import { fromWorst, isMostlyWon, successOf } from './suspense.ts';
import { measuredAt } from './worthyFoes.ts';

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
