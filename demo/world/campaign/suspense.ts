import type { Battle } from './battle.ts';

/** In how many ways a fight is tried out, to choose the one that the player sees. */
const ways = 24;
/** In all of these ways fortune is with the enemies at first, and from this round on with the player. */
const turningPoint = 3;

/** By how much of their life the winners were ahead at their worst moment. */
const narrowest = ({ isWon, leads }: Battle) => (isWon ? Math.min(...leads) : -Math.max(...leads));

/**
 * The most exciting course of a fight: it ends as the usual one and about as soon, but comes nearest to ending
 * otherwise. With a `share`, that share of the courses is even closer.
 */
export function closest(usual: Battle, another: (way: string, turningPoint: number) => Battle, share = 0): Battle {
  const { isWon, rounds } = usual;
  const alike = Array.from({ length: ways }, (_, way) => another(` way ${way}`, turningPoint)).filter(
    (one) => one.isWon === isWon && [0, 1].includes(one.rounds.length - rounds.length),
  );
  const byDanger = [usual, ...alike].sort((a, b) => narrowest(a) - narrowest(b));
  return byDanger[Math.floor(share * byDanger.length)];
}

/**
 * How well the player has done, as a number to compare: any victory is better than a defeat, and a near defeat better
 * than a clear one.
 */
export const successOf = ({ isWon, leads }: Battle) => Number(isWon) * 2 + (leads.at(-1) ?? 0);

/** Several courses of a fight, the worst first. The middle one shows how it mostly ends. */
export const fromWorst = (count: number, another: (way: number) => Battle): Battle[] =>
  Array.from({ length: count }, (_, way) => another(way)).sort((a, b) => successOf(a) - successOf(b));

/** Whether most of so many courses of a fight are won. */
export function isMostlyWon(count: number, isWon: (way: number) => boolean): boolean {
  const most = Math.ceil(count / 2);
  let won = 0;
  let lost = 0;
  while (won < most && lost < most) {
    if (isWon(won + lost)) won++;
    else lost++;
  }
  return won === most;
}

/** How many courses decide how a fight mostly ends. */
const throws = 9;
const precision = 1.02;

/**
 * The strength at which enemies win half of their fights: it is tried out, as some line-ups are worth more than their
 * numbers. `against` answers whether a course of the fight is won against enemies of a strength.
 */
export function matchWithin(
  { weakest, strongest }: { readonly weakest: number; readonly strongest: number },
  against: (strength: number) => (way: number) => boolean,
): number {
  let [beaten, winning] = [weakest, strongest];
  while (winning / beaten > precision) {
    const strength = Math.sqrt(beaten * winning);
    if (isMostlyWon(throws, against(strength))) beaten = strength;
    else winning = strength;
  }
  return beaten;
}

/**
 * The course of a fight that shows how it mostly ends: the stronger side doesn't lose by a single throw of the dice.
 */
export const likeliest = (another: (way: string) => Battle, tries = throws): Battle =>
  fromWorst(tries, (way) => another(` throw ${way}`))[Math.floor(tries / 2)];
