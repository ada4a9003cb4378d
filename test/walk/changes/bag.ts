import type { Message } from '#core/net/codec';
import type { Player } from '#demo/server/World';
import { amounts, refund } from '#demo/world/costs';
import { bagOf, changed as changedGoods, gone } from '#demo/world/items/items';
import type { Change } from '../Onlooker.ts';

let lastId = 500_000;

/** Most stacks grow. Every fourth is used up, and more of the same comes in a new one. */
function growBag(player: Player): Message[] {
  const stacks = bagOf(player).goods.filter(({ num }) => num > 1);
  const usedUp = stacks.filter((_, place) => place % 4 === 0);
  const messages: Message[] = [changedGoods(...usedUp.map(({ id }) => gone(id)))];
  for (const stack of usedUp) stack.id = ++lastId;
  for (const stack of stacks) stack.num += 7;
  const gains = [...amounts.keys()].map((typeId) => [typeId, 7000] as const);
  return [...messages, changedGoods(...stacks), ...refund(player, gains)];
}

/** The player has won something, or used it up. */
export const fullerBag: Change = ({ server, player }) => server.push(...growBag(player));
