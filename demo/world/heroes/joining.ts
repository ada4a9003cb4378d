import type { Message } from '#core/net/codec';
import type { Player } from '../../server/World.ts';
import { chipOf } from '../items/chips.ts';
import { gain } from '../items/items.ts';
import { recruit, rosterOf } from './heroes.ts';

export const chipsPerHero = 50;

const isKnown = (player: Player, typeId: number) => rosterOf(player).some(({ type_id }) => type_id === typeId);

/** How many chips the player gets instead of heroes whom he has already. */
export const chipsFor = (player: Player, typeId: number, count: number) =>
  chipsPerHero * (count - (isKnown(player, typeId) ? 0 : 1));

/** Lets a hero join the player. One whom he has already comes as chips. */
export function welcome(player: Player, typeId: number, count = 1): Message[] {
  const chips = chipsFor(player, typeId, count);
  const joined = isKnown(player, typeId) ? [] : [recruit(player, typeId)];
  return [...joined, ...(chips > 0 ? [gain(player, chipOf(typeId), chips)] : [])];
}
