import { numbersFrom } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import { Handler } from '#engine/core/Handler';
import { LoadType, loader } from '#engine/io/Loader';
import type { IdleMap } from './CnfMgr.ts';

/** The bits of a cell that the client uses. */
const Cell = { Blocked: 1, Hidden: 2 } as const;

/**
 * A grid over an idle map: where nobody can walk, and where trees half hide those who stand there. Before its file is
 * loaded, and beyond the map, all cells are free.
 */
export class MapTile {
  static readonly TILE_SIZE = 32;

  readonly tile_width: number;
  readonly tile_height: number;
  private readonly map: Pick<IdleMap, 'width' | 'isEndless' | 'repeatY'>;
  private cells = new Uint32Array();

  constructor(map: Pick<IdleMap, 'width' | 'height' | 'isEndless' | 'repeatY'>) {
    this.map = map;
    this.tile_width = Math.ceil(map.width / MapTile.TILE_SIZE);
    this.tile_height = Math.ceil(map.height / MapTile.TILE_SIZE);
  }

  loadTile(id: number): void {
    const url = `${UrlConfig.BASE_RES_URL}ui/n7res/maptile/${id}.tile`;
    loader.load(url, new Handler(this, this.fill), null, LoadType.BUFFER);
  }

  private fill(file: ArrayBuffer | null): void {
    if (file && file.byteLength % Uint32Array.BYTES_PER_ELEMENT === 0) this.cells = new Uint32Array(file);
  }

  isTileValid(): boolean {
    return this.cells.length > 0;
  }

  // ---- cells ----

  getTileVal(column: number, row: number): number {
    const [x, y] = [Math.floor(column), Math.floor(row)];
    const isOnMap = x >= 0 && x < this.tile_width && y >= 0 && y < this.tile_height;
    return isOnMap ? (this.cells[y * this.tile_width + x] ?? 0) : 0;
  }

  isBlockTile(column: number, row: number): boolean {
    return (this.getTileVal(column, row) & Cell.Blocked) !== 0;
  }

  isOpacityTile(column: number, row: number): boolean {
    return (this.getTileVal(column, row) & Cell.Hidden) !== 0;
  }

  /** Whether a blocked cell lies on the straight line between two cells, which don't count themselves. */
  isBlockBetweenTiles(fromX: number, fromY: number, toX: number, toY: number): boolean {
    const [dx, dy] = [toX - fromX, toY - fromY];
    const steps = Math.max(Math.abs(dx), Math.abs(dy));
    const between = numbersFrom(1, steps - 1);
    return between.some((step) => this.isBlockTile(fromX + (dx * step) / steps, fromY + (dy * step) / steps));
  }

  // ---- places ----

  /** The cell at a place. On an endless map, the place may lie in any repetition. */
  pos_world_2_tile(x: number, y: number): [column: number, row: number] {
    const { width, isEndless, repeatY } = this.map;
    const copy = isEndless ? Math.floor(x / width) : 0;
    const onMap = [x - copy * width, y - copy * repeatY];
    const [column, row] = onMap.map((place) => Math.floor(place / MapTile.TILE_SIZE));
    return [column, row];
  }

  isBlockTileInWorld(x: number, y: number): boolean {
    return this.isBlockTile(...this.pos_world_2_tile(x, y));
  }

  isOpacityTileInWorld(x: number, y: number): boolean {
    return this.isOpacityTile(...this.pos_world_2_tile(x, y));
  }

  isBlockBetweenTilesInWorld(fromX: number, fromY: number, toX: number, toY: number): boolean {
    return this.isBlockBetweenTiles(...this.pos_world_2_tile(fromX, fromY), ...this.pos_world_2_tile(toX, toY));
  }
}
