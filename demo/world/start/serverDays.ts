import { type Player, perPlayer } from '../../server/World.ts';
import { stageOf } from '../stages.ts';
import { dateOf, midnight, now } from '../time.ts';

const firstVisitOf = perPlayer(() => ({ day: 0 }));

/** The server grows older with the player, however often he comes back. */
export function openingFor(player: Player, time: number): number {
  const visit = firstVisitOf(player);
  visit.day ||= dateOf(time);
  return midnight(visit.day + 1 - stageOf(player).serverDay);
}

/** When the life of the server began on which the player is. */
export const openedAt = (player: Player) => openingFor(player, now());

/** From 1, as the client counts them. */
export const serverDayOf = (player: Player) => dateOf(now()) - dateOf(openedAt(player)) + 1;
