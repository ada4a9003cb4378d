import { Sprite } from '#engine/display/Sprite';
import { LandPicture } from './LandPicture.ts';
import type { TiledMapVo } from './TiledMapVo.ts';
import { WorldSmallMapCityItem } from './WorldSmallMapCityItem.ts';

const frameLines = [
  ['#2b1a14', 7],
  ['#edc76d', 3],
] as const;

/** The whole land of a map with its cities and their names. */
export class SmallMap extends LandPicture {
  private readonly cities: readonly WorldSmallMapCityItem[];

  constructor(map: TiledMapVo, height: number) {
    super(map, height);
    this.cities = [...map.cities.values()].map((city) =>
      this.addChild(new WorldSmallMapCityItem(city, this.placeOf(city.id)!)),
    );
  }

  update(): void {
    for (const city of this.cities) city.update();
  }
}

/** A golden frame around a part of the land. */
export const frameOf = (width: number, height: number): Sprite => drawFrame(new Sprite(), width, height);

/** Draws it anew in another size: its lines stay as thick as they are. */
export function drawFrame(frame: Sprite, width: number, height: number): Sprite {
  frame.size(width, height);
  frame.graphics.clear();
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
