import { roleState } from '#core/roleState';
import { WarState } from '../wars/WarState.ts';
import { nameOfTeam } from '../wars/WarTeams.ts';
import type { p_war_family_team } from '../wars/warsMessages.ts';

/** The parameter of lists that show armies in the legion's camp. */
export interface CampArmies {
  readonly war_type: number;
  readonly armies: readonly p_war_family_team[];
  /** The armies have set out, so nobody can call them back any more. */
  readonly hasLeft?: boolean;
}

/** The name of an army. The player's own teams have their usual numbers, those of others are counted within the camp. */
export function nameOfArmy({ role_id, role_team_id }: p_war_family_team, { war_type, armies }: CampArmies): string {
  if (role_id === roleState.myRoleID) return WarState.of(war_type).teams.nameOf(role_team_id);
  const isBefore = (other: p_war_family_team) => other.role_id === role_id && other.role_team_id < role_team_id;
  return nameOfTeam(armies.filter(isBefore).length + 1);
}
