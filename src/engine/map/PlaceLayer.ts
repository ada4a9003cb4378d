/*
 * Makes a sprite for each object once, in the constructor; scrolling afterwards only switches
 * `visible`, so the nodes in `places` stay the same.
 */
import { Sprite } from '../display/Sprite.ts';
import type { Rectangle } from '../geom/Rectangle.ts';
import type { IsoGrid } from './IsoGrid.ts';
import { MapLayer } from './MapLayer.ts';
import type { TiledObject } from './TiledFile.ts';
import type { TileSheets } from './TileSheets.ts';

/** Places on a map that the game deals with: each is a node, by the id that the map file gives it. */
export class PlaceLayer extends MapLayer {
  readonly places = new Map<number, Sprite>();

  constructor(grid: IsoGrid, sheets: TileSheets, objects: readonly TiledObject[]) {
    super();
    for (const object of objects) {
      const place = this.addChild(new Sprite());
      const foot = grid.footOf(object);
      const { id, width, height } = object;
      // The foot is the middle of the lower edge: a foot at (2000, 1000) with 200 × 100 gives the
      // corner (1900, 900).
      place.pos(foot.x - width / 2, foot.y - height).size(width, height);
      const texture = sheets.pictureOf(object.gid ?? 0);
      // Without a picture the node stays empty, but keeps its size and its entry.
      if (texture) place.graphics.drawTexture(texture, 0, 0, width, height);
      this.places.set(id, place);
    }
  }

  protected draw(area: Rectangle): void {
    for (const place of this.places.values()) {
      const { x, y, width, height } = place;
      place.visible = x < area.right && y < area.bottom && x + width > area.x && y + height > area.y;
    }
  }
}
