import { QuickFightPrivilege } from '#modules/campaign/guaJi/quickFightPrivileges';
import { type Player, perPlayer } from '../../server/World.ts';
import { now } from '../time.ts';

export const quickFightOffers = [
  { key: QuickFightPrivilege.Everybody, price: 12, add_free_times: 1, add_buy_times: 1 },
  { key: QuickFightPrivilege.Luxury, price: 30, add_free_times: 2, add_buy_times: 2 },
  { key: QuickFightPrivilege.Supreme, price: 68, add_free_times: 3, add_buy_times: 3 },
];

/** Until when the player has each privilege, by its key. */
export const privilegesOf = perPlayer(() => new Map<number, number>());

/** How many quick fights the player's privileges add each day. */
export function moreQuickFights(player: Player): { free: number; sold: number } {
  const valid = quickFightOffers.filter(({ key }) => (privilegesOf(player).get(key) ?? 0) > now());
  const sum = (field: 'add_free_times' | 'add_buy_times') => valid.reduce((all, offer) => all + offer[field], 0);
  return { free: sum('add_free_times'), sold: sum('add_buy_times') };
}
