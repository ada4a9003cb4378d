import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';
import type { TiledMapVo } from '#world/TiledMapVo';
import { WorldSmallMapCityItem } from './WorldSmallMapCityItem.ts';

const frameLines = [
  ['#2b1a14', 7],
  ['#edc76d', 3],
] as const;

/** The picture of a map's land. Dialogs load it before they open. */
export const landUrl = (mapType: number) => {
  const mapid = ConfigManager.cfg_tiled_mapCache.get(mapType)?.mapid;
  return `${UrlConfig.BASE_WORLD_MAP_TILED_URL}${mapid}/map.jpg`;
};

/** The whole land of a map in one picture, with its cities. Places on it count from the corner of the usable land. */
export class SmallMap extends Sprite {
  /** Pixels of the land to one of the picture. */
  readonly mapRate: number;
  private readonly map: TiledMapVo;
  private readonly cities: readonly WorldSmallMapCityItem[];

  constructor(map: TiledMapVo, height: number) {
    super();
    const { truewidth, trueheight } = map.nowMapCfg;
    this.map = map;
    this.mapRate = trueheight / height;
    this.size(truewidth / this.mapRate, height);
    const picture = this.addChild(new Image(landUrl(map.mapType)));
    picture.size(this.width, height);
    this.cities = [...map.cities.values()].map((city) =>
      this.addChild(new WorldSmallMapCityItem(city, this.placeOf(city.id)!)),
    );
  }

  placeOf(cityId: number): Point | null {
    const { originx, originy } = this.map.nowMapCfg;
    const place = this.map.getCityPoint(cityId);
    return place && new Point((place.x - originx) / this.mapRate, (place.y - originy) / this.mapRate);
  }

  update(): void {
    for (const city of this.cities) city.update();
  }
}

/** A golden frame around a part of the land. */
export function frameOf(width: number, height: number): Sprite {
  const frame = new Sprite();
  frame.size(width, height);
  for (const [color, line] of frameLines) {
    const inset = (frameLines[0][1] - line) / 2;
    const [w, h] = [width - 2 * inset, height - 2 * inset];
    frame.graphics.drawRect(inset, inset, w, line, color);
    frame.graphics.drawRect(inset, height - inset - line, w, line, color);
    frame.graphics.drawRect(inset, inset, line, h, color);
    frame.graphics.drawRect(width - inset - line, inset, line, h, color);
  }
  return frame;
}
