import type { WarCityVO } from './WarCityVO.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import type { p_war_my_team } from './warsMessages.ts';

/** Where a team is, or will be: a marching one still names the city that it has left. */
export const cityOfTeam = ({ status, city_id, to_city_id }: p_war_my_team): number =>
  status === WarCodes.WAR_TEAM_STATUS_WALK ? to_city_id : city_id;

/** The city for which a team fights at this moment, on the land of that war. */
export function battleOf({ status, city_id }: p_war_my_team, warType: number): WarCityVO | undefined {
  const city = status === WarCodes.WAR_TEAM_STATUS_FIGHT ? WarState.of(warType).city(city_id) : undefined;
  return city?.status === WarCodes.CITY_STATUS_WAR ? city : undefined;
}
