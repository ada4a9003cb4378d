import { roleState } from '#core/roleState';
import { WarState } from '../wars/WarState.ts';
import { nameOfTeam } from '../wars/WarTeams.ts';
import type { p_war_family_team } from '../wars/warsMessages.ts';

/** What lists of armies in the legion's camp tell their items. */
export interface CampArmies {
  readonly war_type: number;
  readonly armies: readonly p_war_family_team[];
  /** They have set out: nobody can call them back any more. */
  readonly hasLeft?: boolean;
}

/** The player knows his own teams by their places. Those of others are counted as far as they are in the camp. */
export function nameOfArmy({ role_id, role_team_id }: p_war_family_team, { war_type, armies }: CampArmies): string {
  if (role_id === roleState.myRoleID) return WarState.of(war_type).teams.nameOf(role_team_id);
  const isBefore = (other: p_war_family_team) => other.role_id === role_id && other.role_team_id < role_team_id;
  return nameOfTeam(armies.filter(isBefore).length + 1);
}
