import { roleState } from '#core/roleState';
import { CrossbaseDataCenter } from './CrossbaseDataCenter.ts';
import { cityOfTeam } from './cityOfTeam.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';

/** When the first of the player's teams that march to a city is there, in server seconds; 0 if none does. */
export function arrivalAt(cityId: number, warType: number): number {
  const marching = WarState.of(warType).teams.list.filter(
    (team) => team.status === WarCodes.WAR_TEAM_STATUS_WALK && cityOfTeam(team) === cityId,
  );
  const times = marching.flatMap(
    ({ team_id }) => CrossbaseDataCenter.instance.GetWarsRoleTeam(warType, roleState.myRoleID, team_id)?.end_time ?? [],
  );
  return times.length > 0 ? Math.min(...times) : 0;
}
