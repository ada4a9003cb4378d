import type { cfg_wars_city } from '#core/config/tables/war';
import { WarCodes } from './WarCodes.ts';
import type { WarState } from './WarState.ts';
import type { p_war_my_team } from './warsMessages.ts';

/** The player's teams in a city, without those that march away. */
export function teamsIn({ id, tiledxy }: cfg_wars_city, { bornCityId, teams, type }: WarState): p_war_my_team[] {
  // In a campaign, cities of former chapters lie on the camp's tile: teams that stayed there count as in the camp.
  const isAtHome = ({ city_id, to_city_id }: p_war_my_team) =>
    city_id > 0 ? type.cityCfg.get(city_id)?.tiledxy === tiledxy : to_city_id === 0;
  return teams.list.filter(
    (team) =>
      team.status !== WarCodes.WAR_TEAM_STATUS_WALK && (team.city_id === id || (id === bornCityId && isAtHome(team))),
  );
}
