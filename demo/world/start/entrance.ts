import { p_family_info } from '#core/net/sharedRecords';
import { m_login_chose_toc } from '#modules/start/login/loginMessages';
import { type Player, perPlayer } from '../../server/World.ts';
import { countPower } from '../heroes/power.ts';
import { legionFor } from '../legion/legions.ts';
import { roleOf } from '../role.ts';
import { dateOf, midnight, now } from '../time.ts';

const daysBeforeFirstVisit = 30;
const firstVisitOf = perPlayer(() => ({ day: 0 }));

/** The server grows older with the player, however often he comes back. */
function openingFor(player: Player, time: number): number {
  const visit = firstVisitOf(player);
  visit.day ||= dateOf(time);
  return midnight(visit.day - daysBeforeFirstVisit);
}

/** From 1, as the client counts them. */
export const serverDayOf = (player: Player) => dateOf(now()) - dateOf(openingFor(player, now())) + 1;

/** Lets the role into the game. */
export function choseRole(player: Player, time: number, isNew: boolean): m_login_chose_toc {
  countPower(player);
  const opened = openingFor(player, time);
  return new m_login_chose_toc({
    succ: true,
    story_status: isNew ? 0 : 1,
    server_id: 1,
    server_key: 1,
    server_time: time,
    opened_time: opened,
    earliest_opened_time: opened,
    original_opened_time: opened,
    role_details: roleOf(player),
    family: legionFor(player)?.info ?? new p_family_info(),
  });
}
