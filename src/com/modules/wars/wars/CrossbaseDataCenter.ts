import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { entryOf } from '#engine/core/entryOf';
import type { Point } from '#engine/geom/Point';
import { CrossWalkVO } from './CrossWalkVO.ts';
import { type m_wars_walk_list_toc, m_wars_walk_list_tos, m_wars_walk_tos } from './warsMessages.ts';

type Walks = Map<number, Map<number, CrossWalkVO>>;

/** The marches of all wars, as the server has them. A team keeps its last one until it sets out again. */
export class CrossbaseDataCenter {
  static get instance(): CrossbaseDataCenter {
    return perRole(CrossbaseDataCenter);
  }

  /** The marches by war type, then by player and team. */
  readonly walkList = new Map<number, Walks>();
  /** The teams that left the same tile in the same second, in their order. */
  private readonly nowIndexMap = new Map<string, number[]>();

  readonly m_wars_walk_list_tos = request(m_wars_walk_list_tos, 'war_type');
  readonly m_wars_walk_tos = request(m_wars_walk_tos, 'war_type', 'team_id', 'from_tile', 'to_city');

  setWalk({ war_type, list }: m_wars_walk_list_toc): void {
    const players = entryOf(this.walkList, war_type, () => new Map());
    for (const record of list) {
      const { role_id, team_id, start_time, from_tile } = record;
      const teams = entryOf(players, role_id, () => new Map<number, CrossWalkVO>());
      const walk = new CrossWalkVO(record);
      walk.showindex = this.placeOf(walk.HeroId, `${start_time}_${from_tile}`);
      teams.set(team_id, walk);
    }
  }

  private placeOf(team: number, departure: string): number {
    const teams = entryOf(this.nowIndexMap, departure, () => []);
    if (!teams.includes(team)) teams.push(team);
    return teams.indexOf(team);
  }

  GetWarsRoleTeam(warType: number, roleId: number, teamId: number): CrossWalkVO | null {
    return this.walkList.get(warType)?.get(roleId)?.get(teamId) ?? null;
  }

  /** Where a team is now; null for one that has never set out. */
  getWarsTeamNowTile(warType: number, roleId: number, teamId: number): Point | null {
    return this.GetWarsRoleTeam(warType, roleId, teamId)?.tile ?? null;
  }
}
