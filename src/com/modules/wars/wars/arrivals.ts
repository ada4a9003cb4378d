import { roleState } from '#core/roleState';
import { CrossbaseDataCenter } from './CrossbaseDataCenter.ts';
import type { CrossWalkVO } from './CrossWalkVO.ts';
import { cityOfTeam } from './cityOfTeam.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import type { p_war_my_team } from './warsMessages.ts';

/** When a marching team of the player arrives, in server seconds; 0 if the server hasn't told. */
export const arrivalOf = ({ team_id }: p_war_my_team, warType: number): number =>
  CrossbaseDataCenter.instance.GetWarsRoleTeam(warType, roleState.myRoleID, team_id)?.end_time ?? 0;

/** When the first of the player's teams that march to a city arrives; 0 if none does. */
export function arrivalAt(cityId: number, warType: number): number {
  const marching = WarState.of(warType).teams.list.filter(
    (team) => team.status === WarCodes.WAR_TEAM_STATUS_WALK && cityOfTeam(team) === cityId,
  );
  const times = marching.map((team) => arrivalOf(team, warType)).filter((time) => time > 0);
  return times.length > 0 ? Math.min(...times) : 0;
}

/** The army that is next to reach a city, whoever has sent it. */
export function nextArmyTo(cityId: number, warType: number): CrossWalkVO | undefined {
  const players = CrossbaseDataCenter.instance.walkList.get(warType)?.values() ?? [];
  const coming = [...players]
    .flatMap((teams) => [...teams.values()])
    .filter(({ walkInfo, end_time }) => walkInfo.to_city === cityId && end_time > roleState.serverTimeSeconds);
  return coming.sort((one, other) => one.end_time - other.end_time)[0];
}
