import { ConfigManager } from '#core/config/ConfigManager';
import { loadTiledMap } from '#engine/map/loadTiledMap';
import { mapFile } from './CityMap.ts';

/** Whoever stands at the gate of a land finds it drawn when he goes through. */
export function preloadMap(mapType: number): void {
  const row = ConfigManager.cfg_tiled_mapCache.get(mapType);
  // Its pictures stay loaded for a while after their last user.
  if (row) loadTiledMap(mapFile(row), (parts) => parts?.sheets.release());
}
