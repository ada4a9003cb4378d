/** Leaders who are a match for the player: their fights are open until the end, or lost at the first try. */
import { entryOf } from '#engine/core/entryOf';
import { type Player, perPlayer } from '../../server/World.ts';
import { carriedBy } from '../gear/divineWeapons.ts';
import { commanders } from './armies.ts';
import { Battle } from './battle.ts';
import type { Combatant } from './combatants.ts';
import { resistanceAt } from './resistance.ts';
import { matchWithin } from './suspense.ts';

/**
 * How strong leaders are, as shares of the strength that wins half of the fights against the heroes who come first.
 * Every second one just loses. The others just win, until a hero has grown or the line-up suits them worse.
 */
const shares = [0.95, 1.03];

/** By pass, the leaders who are a match. Those who resist have a strength of their own. */
const worthy = new Map(
  commanders.flatMap(({ pass }, index) => (resistanceAt(pass) ? [] : [[pass, shares[index % shares.length]]])),
);

/** Most of it goes into their blows: with more life they would only make fights longer. */
const armed = (men: readonly Combatant[], strength: number) =>
  men.map((one) => ({
    ...one,
    hp: Math.round(strength ** 0.5 * one.hp),
    attack: Math.round(strength ** 1.5 * one.attack),
  }));

/** How much weaker or stronger than usual they can be: whoever never trains stays behind, and the best overrun them. */
const bounds = { weakest: 0.75, strongest: 2.2 };

const matches = perPlayer(() => new Map<number, number>());

/**
 * The men of a pass, as strong as its leader asks for. That is measured once, by the heroes with whom the player comes
 * there first: what they learn afterwards brings him further.
 */
export function measuredAt(player: Player, pass: number, own: readonly Combatant[], men: Combatant[]): Combatant[] {
  const share = worthy.get(pass);
  if (!share) return men;
  const match = entryOf(matches(player), pass, () =>
    matchWithin(bounds, (strength) => {
      const foes = armed(men, strength);
      return (way) => new Battle(own, foes, `pass ${pass}, ${way}`, carriedBy(player)).isWon;
    }),
  );
  return armed(men, share * match);
}
