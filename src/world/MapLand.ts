import type { IsoGrid } from '#engine/map/IsoGrid';
import type { TileAt } from '#engine/map/TileLayer';
import type { CityRow, MapRules } from './mapRules.ts';

/** The number of the border tile by which neighbours belong to others, as bits: left, up, down, right. */
const borderShapes = [0, 5, 3, 9, 4, 7, 14, 13, 2, 15, 6, 12, 8, 11, 10, 0];
/** Each side has its own shapes. */
const shapesPerSide = 15;
/** The ground of a city, the last of them. */
const wallsShape = 16;
const fogTile = 1;
const cloudTile = 17;

/** Knows to which city each tile of a map belongs, and from that which border, fog or cloud tile lies over it. */
export class MapLand<Row extends CityRow = CityRow> {
  private readonly grid: IsoGrid;
  private readonly rules: MapRules<Row>;
  private readonly cities: readonly Row[];
  /** For each tile the place of its city in the list, from 1; 0 for no man's land. */
  private readonly owners: Uint16Array;
  private readonly walls: Uint8Array;
  // By the same places, as the game had them when it was last asked.
  private sides: readonly number[] = [];
  private foggy: readonly boolean[] = [];
  private cloudy: readonly boolean[] = [];

  constructor(grid: IsoGrid, rules: MapRules<Row>) {
    this.grid = grid;
    this.rules = rules;
    this.cities = [...rules.cities()];
    this.owners = new Uint16Array(grid.columns * grid.rows);
    this.walls = new Uint8Array(grid.columns * grid.rows);
    for (const [index, { miwu, cityshow }] of this.cities.entries()) {
      for (const cell of this.cellsOf(miwu)) this.owners[cell] = index + 1;
      for (const cell of this.cellsOf(cityshow)) this.walls[cell] = 1;
    }
    this.refresh();
  }

  /** Asks the game anew. Returns the tiles of the fog that has gone since, if any has. */
  refresh(): TileAt | null {
    const { cities, rules, foggy: former } = this;
    this.sides = [0, ...cities.map((city) => rules.sideOf?.(city) ?? 0)];
    this.cloudy = [true, ...cities.map((city) => !(rules.takesPart?.(city) ?? true))];
    const foggy = [true, ...cities.map((city) => !rules.isNoShowMiwu(city))];
    this.foggy = foggy;
    const hasLifted = (owner: number) => former[owner] === true && !foggy[owner];
    if (!foggy.some((_, owner) => hasLifted(owner))) return null;
    return (x, y) => (hasLifted(this.ownerOf(x, y)) ? fogTile : 0);
  }

  // ---- the tiles that overlays show ----

  readonly fogAt = (x: number, y: number): number => (this.foggy[this.ownerOf(x, y)] ? fogTile : 0);

  readonly cloudAt = (x: number, y: number): number => (this.cloudy[this.ownerOf(x, y)] ? cloudTile : 0);

  readonly borderAt = (x: number, y: number): number => {
    const side = this.sideOf(x, y);
    if (side === 0) return 0;
    const isOther = (dx: number, dy: number) => (this.sideOf(x + dx, y + dy) === side ? 0 : 1);
    const others = 8 * isOther(-1, 0) + 4 * isOther(0, -1) + 2 * isOther(0, 1) + isOther(1, 0);
    const shape = this.walls[y * this.grid.columns + x] ? wallsShape : borderShapes[others];
    return shape && shape + shapesPerSide * (side - 1);
  };

  private sideOf(x: number, y: number): number {
    return this.sides[this.ownerOf(x, y)];
  }

  private ownerOf(x: number, y: number): number {
    return this.grid.has(x, y) ? this.owners[y * this.grid.columns + x] : 0;
  }

  private cellsOf(tiles: string): number[] {
    if (!tiles) return [];
    return tiles.split('|').map((tile) => {
      const [x, y] = tile.split('_');
      return Number(y) * this.grid.columns + Number(x);
    });
  }
}
