import type { Message } from '#core/net/codec';
import type { Player } from '../../server/World.ts';
import { gain } from '../items/items.ts';
import { chipOf } from '../items/itemTypes.ts';
import { recruit, rosterOf } from './heroes.ts';

export const chipsPerHero = 50;

/** A hero joins the player; one whom he has already comes as his chips. */
export function welcome(player: Player, typeId: number, count = 1): Message[] {
  const isKnown = rosterOf(player).some(({ type_id }) => type_id === typeId);
  const joined = isKnown ? [] : [recruit(player, typeId)];
  const chips = chipsPerHero * (count - joined.length);
  return [...joined, ...(chips > 0 ? [gain(player, chipOf(typeId), chips)] : [])];
}
