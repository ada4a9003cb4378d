import '../wars/warMaps.ts';
import { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { LandPicture } from '#world/LandPicture';
import { TiledMapVo } from '#world/TiledMapVo';
import { WarState } from '../wars/WarState.ts';
import { WarManorSignItem } from './view/WarManorSignItem.ts';

/** The land of a war in small, with a mark on each of its cities that tells whose it is. */
export class WarLandView extends LandPicture {
  /** `ways` lies below the marks of the cities, `news` above them. */
  readonly ways = this.addChild(new Sprite());
  private readonly signs = new Map<number, WarManorSignItem>();
  readonly news = new Sprite();

  constructor(warType: number, height: number) {
    super(new TiledMapVo(warType), height);
    const { cityCfg, isCrossServer } = WarState.of(warType).type;
    for (const row of cityCfg.values()) {
      // In wars between servers all cities take part.
      const place = isCrossServer || row.is_open > 0 ? this.placeOf(row.id) : null;
      if (place) this.signs.set(row.id, this.addSign(new WarManorSignItem(row), place));
    }
    this.news.mouseThrough = true;
    this.addChild(this.news);
    this.update();
  }

  private addSign(sign: WarManorSignItem, { x, y }: Point): WarManorSignItem {
    return this.addChild(sign).pos(x, y);
  }

  update(): void {
    for (const sign of this.signs.values()) sign.update();
  }

  /** Where the mark of a city stands; none for cities that take no part. */
  markOf(cityId: number): { readonly x: number; readonly y: number } | undefined {
    return this.signs.get(cityId);
  }
}
