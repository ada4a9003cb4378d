import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { Player } from '../../server/World.ts';
import { attack, type Gain, hp } from '../items/attributes.ts';
import { lineUpsOf, rosterOf } from './heroes.ts';

/** Untrained heroes are of no help. */
export const leastLevel = 20;
/** What a hero who stands by brings all others for each of his levels. */
const perLevel: readonly Gain[] = [
  [attack, 3],
  [hp, 36],
];

/** What all heroes gain by those who stand by as reinforcement. */
export function reinforcementGains(player: Player): Gain[] {
  const standingBy = lineUpsOf(player).get(HeroDataCenter.LINE_UP_YUAN_JUN) ?? [];
  return rosterOf(player)
    .filter(({ hero_id, level }) => level >= leastLevel && standingBy.includes(hero_id))
    .flatMap(({ level }) => perLevel.map(([code, amount]): Gain => [code, level * amount]));
}
