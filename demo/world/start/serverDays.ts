import { type Player, perPlayer } from '../../server/World.ts';
import { dateOf, midnight, now } from '../time.ts';

const daysBeforeFirstVisit = 30;
const firstVisitOf = perPlayer(() => ({ day: 0 }));

/** The server grows older with the player, however often he comes back. */
export function openingFor(player: Player, time: number): number {
  const visit = firstVisitOf(player);
  visit.day ||= dateOf(time);
  return midnight(visit.day - daysBeforeFirstVisit);
}

/** From 1, as the client counts them. */
export const serverDayOf = (player: Player) => dateOf(now()) - dateOf(openingFor(player, now())) + 1;
