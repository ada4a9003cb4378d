import type { Battle } from './battle.ts';
import { successOf } from './garrisons.ts';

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
  return byDanger[Math.floor(share * byDanger.length)]!;
}

const throws = 9;

/** A fight that ends as it mostly does: whoever is stronger doesn't lose it by a single throw of the dice. */
export function likeliest(another: (way: string) => Battle): Battle {
  const fights = Array.from({ length: throws }, (_, way) => another(` throw ${way}`));
  return fights.sort((a, b) => successOf(a) - successOf(b))[Math.floor(throws / 2)]!;
}
