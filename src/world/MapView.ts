import { ConfigManager } from '#core/config/ConfigManager';
import { emptyRow } from '#core/config/table';
import { Point } from '#engine/geom/Point';
import { IsoGrid } from '#engine/map/IsoGrid';
import type { TiledMap } from '#engine/map/TiledMap';
import { Camera } from './Camera.ts';

/** The window on a map: it shows the usable part of the map and nothing beyond it. Places are in the map's pixels. */
export class MapView extends Camera {
  readonly mapType: number;
  readonly nowMapCfg: ConfigManager.cfg_tiled_map;
  /** None before the map is shown. */
  tiledMap: TiledMap | null = null;

  constructor(mapType: number) {
    super();
    const row = ConfigManager.cfg_tiled_mapCache.get(mapType);
    // Its screen then says that the map can't be had.
    if (!row) console.error(`cfg_tiled_map has no map ${mapType}`);
    this.mapType = mapType;
    this.nowMapCfg = row ?? emptyRow(ConfigManager.cfg_tiled_map);
  }

  get grid(): IsoGrid {
    return this.tiledMap?.grid ?? new IsoGrid(this.nowMapCfg.widthnum, this.nowMapCfg.heightnum);
  }

  override get window(): TiledMap | null {
    return this.tiledMap;
  }

  protected override get area() {
    const { originx: x, originy: y, truewidth: width, trueheight: height } = this.nowMapCfg;
    return { x, y, width, height };
  }

  protected override show(x: number, y: number, scale: number): void {
    this.tiledMap?.look(x, y, scale);
    this.onLook();
  }

  /** The window shows another part of the map. */
  protected onLook(): void {}

  // ---- small maps count from the usable part's corner ----

  getSmallMapPos(): Point {
    return new Point(this.middle.x - this.nowMapCfg.originx, this.middle.y - this.nowMapCfg.originy);
  }

  changeSmallMapPos({ x, y }: Point): Point {
    return new Point(x + this.nowMapCfg.originx, y + this.nowMapCfg.originy);
  }
}
