import { WarCodes } from './WarCodes.ts';
import type { p_war_my_team } from './warsMessages.ts';

/** Where a team is, or will be: a marching one still names the city that it has left. */
export const cityOfTeam = ({ status, city_id, to_city_id }: p_war_my_team): number =>
  status === WarCodes.WAR_TEAM_STATUS_WALK ? to_city_id : city_id;
