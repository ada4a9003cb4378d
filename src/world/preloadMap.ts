import { ConfigManager } from '#core/config/ConfigManager';
import { loadTiledFile } from '#engine/map/loadTiledFile';
import { TileSheets } from '#engine/map/TileSheets';
import { mapFile } from './CityMap.ts';

/** Whoever stands at the gate of a land finds it drawn when he goes through. */
export function preloadMap(mapType: number): void {
  const row = ConfigManager.cfg_tiled_mapCache.get(mapType);
  if (!row) return;
  const url = mapFile(row);
  loadTiledFile(url, (file) => {
    // They stay loaded for a while after their last user.
    if (file) TileSheets.load(file.tilesets, url, (sheets) => sheets.release());
  });
}
