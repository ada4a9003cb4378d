import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import type { Point } from '#engine/geom/Point';
import type { p_war_walk } from './warsMessages.ts';

/** A march over a war map: a team on its way from one city to another. */
export class CrossWalkVO {
  readonly walkInfo: p_war_walk;
  /** Position among the marches that left the same tile in the same second. They start a second apart. */
  showindex = 0;

  constructor(walkInfo: p_war_walk) {
    this.walkInfo = walkInfo;
  }

  /** The id under which the map knows the marching team. */
  get HeroId(): number {
    return GameValues.GetTiledMapRoleTeamId(this.walkInfo.role_id, this.walkInfo.team_id);
  }

  get end_time(): number {
    return this.walkInfo.end_time + this.showindex;
  }

  /** How long the march has to wait for those that left the same tile before it. A stopped one doesn't wait. */
  get secondsToStart(): number {
    const { to_city, start_time } = this.walkInfo;
    if (to_city === 0) return 0;
    return Math.min(this.showindex, start_time + this.showindex - roleState.serverTimeSeconds);
  }

  /** The place in its path that the team has reached; -1 before its first second. */
  get tileIndex(): number {
    const { start_time, tile_path } = this.walkInfo;
    const walked = roleState.serverTimeSeconds - start_time;
    if (walked < 1) return -1;
    const share = walked / (this.end_time - start_time);
    return Math.min(tile_path.length - 1, Math.floor(share * tile_path.length));
  }

  get tile(): Point {
    const { from_tile, tile_path } = this.walkInfo;
    return GameValues.GetTileXy(tile_path[this.tileIndex] ?? from_tile);
  }
}
