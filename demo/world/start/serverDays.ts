import { type Player, perPlayer } from '../../server/World.ts';
import { stageOf } from '../stages.ts';
import { dateOf, midnight, now } from '../time.ts';

const firstVisitOf = perPlayer(() => ({ day: 0 }));

/** When the player's server was opened. It grows older from his first visit on, however often he comes back. */
export function openingFor(player: Player, time: number): number {
  const visit = firstVisitOf(player);
  visit.day ||= dateOf(time);
  return midnight(visit.day + 1 - stageOf(player).serverDay);
}

/** When the player's server was opened, as it is now. */
export const openedAt = (player: Player) => openingFor(player, now());

/** How old the player's server is, in days. The first day is 1, as the client counts. */
export const serverDayOf = (player: Player) => dateOf(now()) - dateOf(openedAt(player)) + 1;
