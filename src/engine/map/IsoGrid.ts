import { Point } from '../geom/Point.ts';

/**
 * The maths of an isometric map. Tiles are diamonds and count from the map's top corner: x to the lower right, y to the
 * lower left. Everything else is measured in the map's pixels.
 */
export class IsoGrid {
  readonly columns: number;
  readonly rows: number;
  readonly tileWidth: number;
  readonly tileHeight: number;

  constructor(columns: number, rows: number, tileWidth = 100, tileHeight = 50) {
    this.columns = columns;
    this.rows = rows;
    this.tileWidth = tileWidth;
    this.tileHeight = tileHeight;
  }

  get width(): number {
    return ((this.columns + this.rows) * this.tileWidth) / 2;
  }

  get height(): number {
    return ((this.columns + this.rows) * this.tileHeight) / 2;
  }

  /** Where the top corner of the first tile is. */
  get originX(): number {
    return (this.rows * this.tileWidth) / 2;
  }

  has(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.columns && y < this.rows;
  }

  /** The middle of a tile. */
  centreOf(x: number, y: number): Point {
    const { originX, tileWidth, tileHeight } = this;
    return new Point(originX + ((x - y) * tileWidth) / 2, ((x + y + 1) * tileHeight) / 2);
  }

  /** Where an object of a map file stands: its file counts both directions of the grid in heights of a tile. */
  footOf({ x, y }: { x: number; y: number }): Point {
    const { originX, tileWidth, tileHeight } = this;
    return new Point(originX + ((x - y) * tileWidth) / tileHeight / 2, (x + y) / 2);
  }
}
