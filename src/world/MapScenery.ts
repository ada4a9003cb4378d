import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_tiled_map } from '#core/config/tables/campaign';
import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import type { Rectangle } from '#engine/geom/Rectangle';
import { DrawnArea } from '#engine/map/DrawnArea';
import { randomBetween } from './randomBetween.ts';
import { TiledEffect } from './TiledEffect.ts';

/** Kinds of scenery that appear anywhere, and how many of each there are on a large map. */
const strewn = { kinds: [2, 3, 4, 5], least: 20, most: 40 };

/** What moves on a map by itself: some things have their places, others are strewn over the land. */
export class MapScenery {
  private readonly effects: TiledEffect[] = [];
  private readonly drawn = new DrawnArea();

  constructor(row: cfg_tiled_map, ground: Sprite, sky: Sprite, placeOf: (x: number, y: number) => Point) {
    for (const entry of row.effectshow.split('|')) {
      const [id, x, y] = entry.split('_').map(Number);
      if (y !== undefined) this.add(id, ground, placeOf(x, y));
    }
    const share = row.widthnum > 100 ? 1 : 0.5;
    for (const kind of strewn.kinds) {
      for (let left = Math.round(randomBetween(strewn.least, strewn.most) * share); left > 0; left--) {
        const { originx, originy, truewidth, trueheight } = row;
        this.add(kind, sky, {
          x: randomBetween(originx, originx + truewidth),
          y: randomBetween(originy, originy + trueheight),
        });
      }
    }
  }

  private add(id: number, layer: Sprite, { x, y }: { x: number; y: number }): void {
    const row = ConfigManager.cfg_tiled_effectCache.get(id);
    if (row) this.effects.push(layer.addChild(new TiledEffect(row)).pos(x, y));
  }

  showWithin(seen: Rectangle): void {
    if (this.drawn.follow(seen)) for (const effect of this.effects) effect.showWithin(this.drawn);
  }
}
