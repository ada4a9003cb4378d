import { p_family_info } from '#core/net/sharedRecords';
import { m_login_chose_toc } from '#modules/start/login/loginMessages';
import type { Player } from '../../server/World.ts';
import { countPower } from '../heroes/power.ts';
import { legionFor } from '../legion/legions.ts';
import { roleOf } from '../role.ts';
import { homeServer } from '../servers.ts';
import { openingFor } from './serverDays.ts';

/** Lets the role into the game, with its present power. */
export function choseRole(player: Player, time: number, isNew: boolean): m_login_chose_toc {
  countPower(player);
  const opened = openingFor(player, time);
  return new m_login_chose_toc({
    succ: true,
    story_status: isNew ? 0 : 1,
    server_id: homeServer,
    server_key: homeServer,
    server_time: time,
    opened_time: opened,
    earliest_opened_time: opened,
    original_opened_time: opened,
    role_details: roleOf(player),
    family: legionFor(player)?.info ?? new p_family_info(),
  });
}
