import type { Point } from '#engine/geom/Point';
import type { WorldMapParam } from './dialog/GuajiWorldSceneDialog.ts';

export interface WorldMapEvents {
  ENTERED_AUTO_FIGHT: null;
  REQUEST_MAIN_BATTLE_NEXT: null;
  OPEN_GUA_JI_WROLD_MAP_DIALOG: WorldMapParam | null;
  OPEN_WORLD_UNLOCK_SMALL_MAP_DIALOG: null;
  /** A place on the small map's land, for the large one to show. */
  CHANGE_GUA_JI_WORLD_MAP_POS: Point;
  WORLD_MAP_CITY_UNLOCK_SUCC: null;
}
