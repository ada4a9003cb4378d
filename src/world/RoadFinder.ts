import { Point } from '#engine/geom/Point';
import type { TiledFile } from '#engine/map/TiledFile';

/** From a tile to its neighbours. */
const steps = [
  [0, -1],
  [1, 0],
  [0, 1],
  [-1, 0],
] as const;

/**
 * Finds the shortest ways along the roads of a map. The search spreads from the start until it reaches the target.
 * Tiles remember the number of the search that has visited them, so nothing has to be cleared between two searches.
 */
export class RoadFinder {
  private readonly columns: number;
  private readonly rows: number;
  private readonly isRoad: Uint8Array;
  /** The search that has come to a tile last, and from where it came. */
  private readonly searches: Int32Array;
  private readonly cameFrom: Int32Array;
  private readonly queue: Int32Array;
  private search = 0;

  constructor(columns: number, rows: number, isRoad: (x: number, y: number) => boolean) {
    const size = columns * rows;
    this.columns = columns;
    this.rows = rows;
    this.isRoad = new Uint8Array(size);
    this.searches = new Int32Array(size);
    this.cameFrom = new Int32Array(size);
    this.queue = new Int32Array(size);
    for (let y = 0; y < rows; y++) {
      for (let x = 0; x < columns; x++) if (isRoad(x, y)) this.isRoad[y * columns + x] = 1;
    }
  }

  /** The tiles of the way, without the start and with the target, which needn't be a road itself; null where none leads. */
  find(from: Point, target: Point): Point[] | null {
    if (!this.has(from.x, from.y) || !this.has(target.x, target.y)) return null;
    const [start, end] = [this.cellOf(from.x, from.y), this.cellOf(target.x, target.y)];
    return start !== end && this.reaches(start, end) ? this.wayTo(end, start) : null;
  }

  private reaches(start: number, end: number): boolean {
    const { columns, queue, searches, cameFrom, isRoad } = this;
    this.search++;
    searches[start] = this.search;
    queue[0] = start;
    for (let next = 0, count = 1; next < count; next++) {
      const cell = queue[next];
      const [x, y] = [cell % columns, Math.floor(cell / columns)];
      for (const [stepX, stepY] of steps) {
        if (!this.has(x + stepX, y + stepY)) continue;
        const neighbour = this.cellOf(x + stepX, y + stepY);
        if (searches[neighbour] === this.search || (isRoad[neighbour] === 0 && neighbour !== end)) continue;
        searches[neighbour] = this.search;
        cameFrom[neighbour] = cell;
        if (neighbour === end) return true;
        queue[count++] = neighbour;
      }
    }
    return false;
  }

  private wayTo(end: number, start: number): Point[] {
    const way: Point[] = [];
    for (let cell = end; cell !== start; cell = this.cameFrom[cell]) {
      way.push(new Point(cell % this.columns, Math.floor(cell / this.columns)));
    }
    return way.reverse();
  }

  private has(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.columns && y < this.rows;
  }

  private cellOf(x: number, y: number): number {
    return y * this.columns + x;
  }
}

/**
 * The roads that a map's file has in its layer of that name. `isOpen` decides about single tiles, such as those of cities,
 * and returns null for all others.
 */
export function roadsOf(
  { width, height, layers }: TiledFile,
  roadTile: number,
  isOpen: (x: number, y: number) => boolean | null,
): RoadFinder {
  const tiles = layers.find(({ name }) => name === 'road')?.data ?? [];
  return new RoadFinder(width, height, (x, y) => isOpen(x, y) ?? tiles[y * width + x] === roadTile);
}
