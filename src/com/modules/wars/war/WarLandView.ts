import '../wars/warMaps.ts';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { LandPicture } from '#world/LandPicture';
import { TiledMapVo } from '#world/TiledMapVo';
import { WarState } from '../wars/WarState.ts';
import { WarManorSignItem } from './view/WarManorSignItem.ts';

/** What a city's mark takes to either side. */
const markRoom = 32;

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

  /** Keeps the box full, which grows with the window: sea and wilderness may then lie beyond its sides, but no city. */
  fill(box: Sprite): void {
    const cover = () => {
      const { width, height } = box;
      const places = [...this.signs.values()].map(({ x }) => x).sort((one, other) => one - other);
      const [west, east] = [(places[0] ?? 0) - markRoom, (places.at(-1) ?? this.width) + markRoom];
      const scale = Math.max(width / this.width, Math.min(height / this.height, width / (east - west)));
      const left = width / 2 - ((west + east) / 2) * scale;
      this.scale(scale, scale);
      this.pos(Math.min(0, Math.max(width - this.width * scale, left)), (height - this.height * scale) / 2);
      box.scrollRect = new Rectangle(0, 0, width, height);
    };
    box.on(EventType.RESIZED, this, cover);
    cover();
  }

  /** Where the mark of a city stands; none for cities that take no part. */
  markOf(cityId: number): { readonly x: number; readonly y: number } | undefined {
    return this.signs.get(cityId);
  }
}
