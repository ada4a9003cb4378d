import type { Battle } from './battle.ts';

/** In how many ways a fight may go, of which the player sees one. */
const ways = 24;
/** In all of them fortune is with his enemies first, and with him from this round on. */
const turningPoint = 3;

/** By how much of their life the victors were ahead when it was least. */
const narrowest = ({ isWon, leads }: Battle) => (isWon ? Math.min(...leads) : -Math.max(...leads));

/**
 * A fight that ends as the usual one, and nearly as soon, but hangs by a thread: nearer to the other end than all those
 * ways, or than all but a `share` of them.
 */
export function closest(usual: Battle, another: (way: string, turningPoint: number) => Battle, share = 0): Battle {
  const { isWon, rounds } = usual;
  const alike = Array.from({ length: ways }, (_, way) => another(` way ${way}`, turningPoint)).filter(
    (one) => one.isWon === isWon && [0, 1].includes(one.rounds.length - rounds.length),
  );
  const byDanger = [usual, ...alike].sort((a, b) => narrowest(a) - narrowest(b));
  return byDanger[Math.floor(share * byDanger.length)];
}

/** How well the player has done: any victory is better than a defeat, and a near defeat better than a clear one. */
export const successOf = ({ isWon, leads }: Battle) => Number(isWon) * 2 + (leads.at(-1) ?? 0);

/** So many ways in which a fight may go, the worst one first. In the middle stands how it mostly ends. */
export const fromWorst = (count: number, another: (way: number) => Battle): Battle[] =>
  Array.from({ length: count }, (_, way) => another(way)).sort((a, b) => successOf(a) - successOf(b));

const throws = 9;

/** A fight that ends as it mostly does: whoever is stronger doesn't lose it by a single throw of the dice. */
export const likeliest = (another: (way: string) => Battle): Battle =>
  fromWorst(throws, (way) => another(` throw ${way}`))[Math.floor(throws / 2)];
