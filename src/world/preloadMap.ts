import { ConfigManager } from '#core/config/ConfigManager';
import { loadTiledMap } from '#engine/map/loadTiledMap';
import { mapFile } from './CityMap.ts';

/** Loads a land's map ahead, for players who stand at its gate: they find it drawn when they go through. */
export function preloadMap(mapType: number): void {
  const row = ConfigManager.cfg_tiled_mapCache.get(mapType);
  // Released pictures stay loaded for a while, which is long enough.
  if (row) loadTiledMap(mapFile(row), (parts) => parts?.sheets.release());
}
