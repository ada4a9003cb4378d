import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';
import type { TiledMapVo } from './TiledMapVo.ts';

/** The picture of a map's land. Dialogs load it before they open. */
export const landUrl = (mapType: number) => {
  const mapid = ConfigManager.cfg_tiled_mapCache.get(mapType)?.mapid;
  return `${UrlConfig.BASE_WORLD_MAP_TILED_URL}${mapid}/map.jpg`;
};

type AnyMap = Pick<TiledMapVo, 'mapType' | 'nowMapCfg' | 'getCityPoint'>;

/** The whole land of a map in one picture. Places on it count from the corner of the usable land. */
export class LandPicture extends Sprite {
  /** Pixels of the land to one of the picture. */
  readonly mapRate: number;
  protected readonly map: AnyMap;

  constructor(map: AnyMap, height: number) {
    super();
    const { truewidth, trueheight } = map.nowMapCfg;
    this.map = map;
    this.mapRate = trueheight / height;
    this.size(truewidth / this.mapRate, height);
    this.addChild(new Image(landUrl(map.mapType))).size(this.width, height);
  }

  placeOf(cityId: number): Point | null {
    const { originx, originy } = this.map.nowMapCfg;
    const place = this.map.getCityPoint(cityId);
    return place && new Point((place.x - originx) / this.mapRate, (place.y - originy) / this.mapRate);
  }
}
