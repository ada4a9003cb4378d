import type { Point } from '../geom/Point.ts';
import type { Rectangle } from '../geom/Rectangle.ts';
import type { IsoGrid } from './IsoGrid.ts';
import { MapLayer } from './MapLayer.ts';
import { QuadMesh } from './QuadMesh.ts';
import type { TileSheet, TileSheets } from './TileSheets.ts';

/** Returns the number of the tile that a cell of the grid shows, or 0. */
export type TileAt = (x: number, y: number) => number;

/** Pictures on the cells of a map's grid: ways and shores, or borders and fog that the game works out cell by cell. */
export class TileLayer extends MapLayer {
  private readonly grid: IsoGrid;
  readonly sheets: TileSheets;
  private readonly tileAt: TileAt;
  private readonly meshes = new Map<TileSheet, QuadMesh>();

  constructor(grid: IsoGrid, sheets: TileSheets, tileAt: TileAt) {
    super();
    this.grid = grid;
    this.sheets = sheets;
    this.tileAt = tileAt;
  }

  protected draw(area: Rectangle): void {
    const { meshes } = this;
    for (const mesh of meshes.values()) mesh.clear();
    this.eachIn(area, (gid, x, y) => this.lay(gid, x, y));
    for (const mesh of meshes.values()) mesh.finish();
  }

  /** The middles of the cells in an area that show something. */
  placesIn(area: Rectangle): Point[] {
    const places: Point[] = [];
    this.eachIn(area, (_, x, y) => places.push(this.grid.centreOf(x, y)));
    return places;
  }

  private eachIn(area: Rectangle, visit: (gid: number, x: number, y: number) => void): void {
    const { grid, tileAt } = this;
    const { tileWidth, tileHeight, originX } = grid;
    // In tiles, how far the area reaches: x - y across, x + y down.
    const left = (2 * (area.x - originX)) / tileWidth;
    const right = (2 * (area.right - originX)) / tileWidth;
    const top = (2 * area.y) / tileHeight;
    const bottom = (2 * area.bottom) / tileHeight;
    const lastRow = Math.min(grid.rows - 1, Math.floor((bottom - left) / 2));
    for (let y = Math.max(0, Math.floor((top - right) / 2)); y <= lastRow; y++) {
      const last = Math.min(grid.columns - 1, Math.floor(Math.min(right + y, bottom - y)));
      for (let x = Math.max(0, Math.floor(Math.max(left + y, top - y))); x <= last; x++) {
        const gid = tileAt(x, y);
        if (gid !== 0) visit(gid, x, y);
      }
    }
  }

  /** The picture's lower left corner lies on that of the cell's box. */
  private lay(gid: number, x: number, y: number): void {
    const sheet = this.sheets.find(gid);
    if (!sheet) return;
    const { originX, tileWidth, tileHeight } = this.grid;
    const { firstgid, columns, tilewidth, tileheight, tileoffset } = sheet.tileset;
    const index = gid - firstgid;
    const left = originX + ((x - y - 1) * tileWidth) / 2 + (tileoffset?.x ?? 0);
    const bottom = ((x + y + 2) * tileHeight) / 2 + (tileoffset?.y ?? 0);
    const [column, row] = [index % columns, Math.floor(index / columns)];
    const mesh = this.meshOf(sheet);
    mesh.add(
      left,
      bottom - tileheight,
      tilewidth,
      tileheight,
      column / columns,
      row / sheet.rows,
      1 / columns,
      1 / sheet.rows,
    );
  }

  private meshOf(sheet: TileSheet): QuadMesh {
    let mesh = this.meshes.get(sheet);
    if (!mesh) {
      mesh = new QuadMesh(this.graphics, sheet.texture);
      this.meshes.set(sheet, mesh);
    }
    return mesh;
  }
}
