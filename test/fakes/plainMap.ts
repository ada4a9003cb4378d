import { ConfigManager } from '#core/config/ConfigManager';
import type { TiledFile } from '#engine/map/TiledFile';

/** The land of the campaign without its pictures: everything is road, so that ways are straight. */
export function plainMap(): TiledFile {
  const size = 200;
  const cities = [...ConfigManager.cfg_world_cityCache.values()];
  return {
    width: size,
    height: size,
    tilewidth: 100,
    tileheight: 50,
    tilesets: [],
    layers: [
      { name: 'road', visible: false, data: new Array(size * size).fill(1) },
      {
        name: 'city',
        visible: true,
        objects: cities.map(({ id, objx, objy }) => ({ id, x: objx, y: objy, width: 200, height: 120 })),
      },
    ],
  };
}
