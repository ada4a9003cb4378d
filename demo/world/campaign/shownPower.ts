import { sumOf } from '../sides.ts';
import type { CarriedWeapon } from './Battlefield.ts';
import { Battle } from './battle.ts';
import type { Combatant } from './combatants.ts';
import { matchWithin } from './suspense.ts';

/** How much weaker or stronger enemies would have to be, at most, to be a match for heroes who come to them. */
const bounds = { weakest: 0.1, strongest: 10 };

/**
 * The power of enemies, as players read it: heroes who have as much of it win half of their fights. These heroes try it
 * out, as some armies are worth more than their numbers.
 */
export function powerAgainst(own: readonly Combatant[], foes: readonly Combatant[], weapon?: CarriedWeapon): number {
  const match = matchWithin(bounds, (strength) => {
    const others = foes.map((one) => ({ ...one, hp: strength * one.hp, attack: strength * one.attack }));
    return (luck) => new Battle(own, others, `power ${luck}`, weapon).isWon;
  });
  return Math.round(sumOf(own, 'power') / match);
}

/** How strong enemies are, as a share of heroes who have just the power that is recommended against them: these win. */
export const beatable = 0.85;
