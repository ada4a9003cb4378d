/*
 * Works out the box of each picture once, then turns those that touch the drawn area into drawing
 * commands. `draw` overwrites the commands of the last drawing from the front and cuts off the
 * rest, so scrolling makes new ones only when more things are in sight than before.
 */
import type { TextureCommand } from '../display/Graphics.ts';
import type { Rectangle } from '../geom/Rectangle.ts';
import type { Texture } from '../resource/Texture.ts';
import type { IsoGrid } from './IsoGrid.ts';
import { MapLayer } from './MapLayer.ts';
import type { TiledObject } from './TiledFile.ts';
import type { TileSheets } from './TileSheets.ts';

interface Thing {
  readonly texture: Texture;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Pictures that stand anywhere on a map, drawn in the order of its file. They are scenery: nothing can be asked of them. */
export class SceneryLayer extends MapLayer {
  private readonly things: readonly Thing[];

  constructor(grid: IsoGrid, sheets: TileSheets, objects: readonly TiledObject[]) {
    super();
    this.things = objects.flatMap((object) => {
      const texture = sheets.pictureOf(object.gid ?? 0);
      const foot = grid.footOf(object);
      const { width, height } = object;
      // The empty array makes `flatMap` drop an object that has no picture.
      return texture ? { texture, x: foot.x - width / 2, y: foot.y - height, width, height } : [];
    });
  }

  protected draw(area: Rectangle): void {
    const { graphics } = this;
    let count = 0;
    for (const thing of this.things) {
      const { x, y, width, height } = thing;
      if (x > area.right || y > area.bottom || x + width < area.x || y + height < area.y) continue;
      // `count` rises only for what is painted, so the indices have no gaps and a command that
      // `paint` appends lands at its index.
      this.paint(count++, thing);
    }
    // If 34 things were drawn before and 20 are now, the last 14 commands would otherwise still
    // show.
    graphics.truncate(count);
    graphics.changed();
  }

  private paint(index: number, { texture, x, y, width, height }: Thing): void {
    const { graphics } = this;
    const command = graphics.commands[index] as TextureCommand | undefined;
    if (!command) {
      graphics.drawTexture(texture, x, y, width, height);
      return;
    }
    graphics.setTexture(command, texture);
    Object.assign(command, { x, y, width, height });
  }
}
