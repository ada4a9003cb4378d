import { numbersFrom } from '#core/config/cells';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import type { Rectangle } from '#engine/geom/Rectangle';
import { Image } from '#engine/ui/Image';
import type { IdleMap } from './CnfMgr.ts';

const tileSize = 512;
/**
 * Tiles are loaded when they come so near to the window, and dropped when they are farther away than the second distance.
 */
const [near, far] = [tileSize / 2, tileSize];
const wholePicture = 'mini_map';
const tilePicture = (row: number, column: number) => `${row + 1}X${column + 1}`;
/** Pictures that couldn't be loaded are tried again: players leave the game idle for hours, on bad lines. */
const askAgainMs = 20_000;

/**
 * The ground of a map. Only the tiles near the window are loaded; until then a small picture of the whole map shows. Raises
 * LOADED when the small picture is there.
 */
export class MapPicture extends Sprite {
  private readonly map: IdleMap;
  private readonly tiles = new Map<string, Image>();
  private readonly wholes = new Map<number, Image>();
  private shownAt = '';
  /** Index of the folder that has the pictures, as there are several possible ones. */
  private folder = 0;

  constructor(map: IdleMap) {
    super();
    this.map = map;
    // Loads the small picture at once, before the player first looks.
    this.showWhole(0);
  }

  /** Shows the part of the ground that can be seen, given in the map's pixels. */
  show({ x, y, width, height }: Rectangle): void {
    const at = [x, y, width, height].map((value) => Math.floor(value / near)).join();
    if (at === this.shownAt) return;
    this.shownAt = at;
    this.free(x, y, width, height);
    const { map } = this;
    const last = map.isEndless ? Math.floor((x + width + near) / map.width) : 0;
    const first = map.isEndless ? Math.floor((x - near) / map.width) : 0;
    for (let copy = first; copy <= last; copy++)
      this.showCopy(copy, x - near, y - near, width + 2 * near, height + 2 * near);
  }

  /** An endless map repeats itself: each copy lies one width further east. */
  private showCopy(copy: number, x: number, y: number, width: number, height: number): void {
    const { map, wholes } = this;
    const [left, top] = [copy * map.width, copy * map.repeatY];
    if (!wholes.has(copy)) this.showWhole(copy);
    const range = (from: number, to: number, size: number): [number, number] => [
      Math.max(0, Math.floor(from / tileSize)),
      Math.min(Math.ceil(size / tileSize) - 1, Math.floor(to / tileSize)),
    ];
    const [firstRow, lastRow] = range(y - top, y - top + height, map.height);
    const [firstColumn, lastColumn] = range(x - left, x - left + width, map.width);
    for (let row = firstRow; row <= lastRow; row++) {
      for (let column = firstColumn; column <= lastColumn; column++) {
        const key = `${copy} ${row} ${column}`;
        if (this.tiles.has(key)) continue;
        const [tileX, tileY] = [column * tileSize, row * tileSize];
        const [tileWidth, tileHeight] = [Math.min(tileSize, map.width - tileX), Math.min(tileSize, map.height - tileY)];
        const tile = this.addPicture(tilePicture(row, column), left + tileX, top + tileY, tileWidth, tileHeight, 1);
        this.tiles.set(key, tile);
      }
    }
  }

  private showWhole(copy: number): void {
    const { width, height, repeatY } = this.map;
    const whole = this.addPicture(wholePicture, copy * width, copy * repeatY, width, height, 0);
    whole.once(EventType.LOADED, this, () => this.event(EventType.LOADED));
    this.wholes.set(copy, whole);
  }

  private addPicture(name: string, x: number, y: number, width: number, height: number, zOrder: number): Image {
    const urls = this.map.urls(name);
    const first = this.folder;
    let tried = 0;
    const urlNow = () => urls[(first + tried) % urls.length];
    const image = this.addChild(new Image(urlNow()));
    const ask = () => {
      image.skin = urlNow();
    };
    image.on(EventType.ERROR, this, () => {
      if (++tried % urls.length > 0) ask();
      else image.timer.once(askAgainMs, image, ask);
    });
    image.once(EventType.LOADED, this, () => {
      this.folder = (first + tried) % urls.length;
    });
    image.size(width, height);
    image.pos(x, y);
    image.zOrder = zOrder;
    return image;
  }

  private free(x: number, y: number, width: number, height: number): void {
    const isFar = (image: Image) =>
      image.x > x + width + far ||
      image.x + image.width < x - far ||
      image.y > y + height + far ||
      image.y + image.height < y - far;
    for (const images of [this.tiles, this.wholes] as Map<unknown, Image>[]) {
      for (const [key, image] of images) {
        if (!isFar(image)) continue;
        image.destroy();
        images.delete(key);
      }
    }
  }
}

/** The small picture of a whole map, to be loaded before somebody comes there. */
export const getMiniMapRes = (map: IdleMap): string[] => map.urls(wholePicture).slice(0, 1);

/** All pictures of a map: its tiles row by row, and the small one. */
export function getMapRes(map: IdleMap): string[] {
  const tilesAlong = (size: number) => numbersFrom(0, Math.ceil(size / tileSize) - 1);
  const columns = tilesAlong(map.width);
  const tiles = tilesAlong(map.height).flatMap((row) => columns.map((column) => map.urls(tilePicture(row, column))[0]));
  return [...tiles, ...getMiniMapRes(map)];
}
