import { ConfigManager } from '#core/config/ConfigManager';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { Point } from '#engine/geom/Point';
import { IsoGrid } from '#engine/map/IsoGrid';
import type { TiledMap } from '#engine/map/TiledMap';

/** How long the view glides for each pixel, and at the most. */
const [msPerPixel, longestGlideMs] = [4, 1500];
/** A glide to a place so near the last one's isn't worth the while. */
const nearby = 150;
const startScale = 0.9;

/** The window on a map: it shows the usable part of the map and nothing beyond it. Places are in the map's pixels. */
export class MapView {
  readonly mapType: number;
  readonly nowMapCfg: ConfigManager.cfg_tiled_map;
  /** None before the map is shown. */
  tiledMap: TiledMap | null = null;
  private zoom = startScale;
  private readonly middle = new Point();
  private glide: Tween | null = null;
  private glideGoal: Point | null = null;

  constructor(mapType: number) {
    const row = ConfigManager.cfg_tiled_mapCache.get(mapType);
    if (!row) throw new Error(`cfg_tiled_map has no map ${mapType}`);
    this.mapType = mapType;
    this.nowMapCfg = row;
  }

  get grid(): IsoGrid {
    return this.tiledMap?.grid ?? new IsoGrid(this.nowMapCfg.widthnum, this.nowMapCfg.heightnum);
  }

  // ---- size ----

  get scale(): number {
    return this.zoom;
  }

  set scale(value: number) {
    if (!(value > 0)) return;
    this.zoom = value;
    this.look(this.middle.x, this.middle.y);
  }

  /** The smallest scale at which the map still fills the window. */
  get coveringScale(): number {
    const { width = 0, height = 0 } = this.tiledMap ?? {};
    return Math.max(width / this.nowMapCfg.truewidth, height / this.nowMapCfg.trueheight);
  }

  /** Changes the scale so that a point of the window, measured from its middle, goes on showing the same land. */
  scaleAt(scale: number, x: number, y: number): void {
    const shift = 1 / this.zoom - 1 / scale;
    this.middle.setTo(this.middle.x + x * shift, this.middle.y + y * shift);
    this.scale = scale;
  }

  resize(width: number, height: number): void {
    this.tiledMap?.size(width, height);
    this.look(this.middle.x, this.middle.y);
  }

  // ---- moving ----

  /** Shows a place at once. */
  quickMoveTo(x: number, y: number): void {
    this.clearMoveTo();
    this.look(x, y);
  }

  /** Glides to a place. */
  MoveTo(x: number, y: number, ms = 0, ignoreNear = true): void {
    const goal = this.inBounds(x, y);
    const last = this.glideGoal;
    if (ignoreNear && last && Math.hypot(goal.x - last.x, goal.y - last.y) <= nearby) return;
    this.clearMoveTo();
    const distance = Math.hypot(goal.x - this.middle.x, goal.y - this.middle.y);
    const duration = Math.min(ms || msPerPixel * distance, longestGlideMs);
    this.glideGoal = goal;
    const eye = new Point(this.middle.x, this.middle.y);
    const onUpdate = () => this.look(eye.x, eye.y);
    this.glide = Tween.to(eye, { x: goal.x, y: goal.y }, duration, { ease: ease.quadInOut, onUpdate });
  }

  clearMoveTo(): void {
    this.glide?.clear();
    this.glide = null;
    this.glideGoal = null;
  }

  /** Moves the window by pixels of the screen. */
  offsetPos(x: number, y: number): void {
    this.quickMoveTo(this.middle.x + x / this.zoom, this.middle.y + y / this.zoom);
  }

  private look(x: number, y: number): void {
    const { x: inX, y: inY } = this.inBounds(x, y);
    this.middle.setTo(inX, inY);
    this.tiledMap?.look(inX, inY, this.zoom);
    this.onLook();
  }

  /** The window shows another part of the map. */
  protected onLook(): void {}

  /** The place that the window can show in its middle without leaving the usable part of the map. */
  private inBounds(x: number, y: number): Point {
    const { width = 0, height = 0 } = this.tiledMap ?? {};
    const { originx, originy, truewidth, trueheight } = this.nowMapCfg;
    return new Point(
      within(x, originx, truewidth, width / this.zoom),
      within(y, originy, trueheight, height / this.zoom),
    );
  }

  // ---- small maps count from the usable part's corner ----

  getSmallMapPos(): Point {
    return new Point(this.middle.x - this.nowMapCfg.originx, this.middle.y - this.nowMapCfg.originy);
  }

  changeSmallMapPos({ x, y }: Point): Point {
    return new Point(x + this.nowMapCfg.originx, y + this.nowMapCfg.originy);
  }
}

/** Where there is less map than window, its middle is shown. */
function within(place: number, start: number, length: number, seen: number): number {
  if (seen >= length) return start + length / 2;
  return Math.max(start + seen / 2, Math.min(start + length - seen / 2, place));
}
