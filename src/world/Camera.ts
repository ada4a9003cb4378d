import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';

/** How long the view glides for each pixel. */
const msPerPixel = 4;
/** How long it glides at the most. */
const longestGlideMs = 1500;
const leastGlide = 150;
const startScale = 0.9;

/** The part of a land that may be seen, in its own pixels. */
interface Area {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** A window on a land larger than the screen. It never shows what lies beyond the land. `MapTouch` lets players move it. */
export abstract class Camera {
  /** How much of the window's lower end lies behind something: the land may be moved up so far that it can be seen. */
  protected readonly hiddenFoot: number = 0;
  private zoom = startScale;
  protected readonly middle = new Point();
  private glide: Tween | null = null;
  private glideGoal: Point | null = null;

  /** The node that is as large as the window; none before there is anything to see. */
  abstract get window(): Sprite | null;
  protected abstract get area(): Area;
  /** Brings a place into the middle of the window. */
  protected abstract show(x: number, y: number, scale: number): void;

  // ---- size ----

  get scale(): number {
    return this.zoom;
  }

  set scale(value: number) {
    if (!(value > 0)) return;
    this.zoom = value;
    this.look(this.middle.x, this.middle.y);
  }

  /** The smallest scale at which the land still fills the window. */
  get coveringScale(): number {
    const { width = 0, height = 0 } = this.window ?? {};
    return Math.max(width / this.area.width, height / this.area.height);
  }

  /** Changes the scale so that a point of the window, measured from its middle, goes on showing the same land. */
  scaleAt(scale: number, x: number, y: number): void {
    const shift = 1 / this.zoom - 1 / scale;
    this.middle.setTo(this.middle.x + x * shift, this.middle.y + y * shift);
    this.scale = scale;
  }

  /** A larger window comes nearer where it would look over the land's edge. */
  resize(width: number, height: number): void {
    this.window?.size(width, height);
    this.zoom = Math.max(this.zoom, this.coveringScale);
    this.look(this.middle.x, this.middle.y);
  }

  /** Looks at the land's middle. */
  showMiddle(): void {
    const { x, y, width, height } = this.area;
    this.quickMoveTo(x + width / 2, y + height / 2);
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
    if (ignoreNear && last && Math.hypot(goal.x - last.x, goal.y - last.y) <= leastGlide) return;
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
    this.show(inX, inY, this.zoom);
  }

  /** The place that the window can show in its middle without leaving the land. */
  private inBounds(x: number, y: number): Point {
    const { width = 0, height = 0 } = this.window ?? {};
    const { area } = this;
    return new Point(
      within(x, area.x, area.width, width / this.zoom),
      within(y, area.y, area.height + this.hiddenFoot / this.zoom, height / this.zoom),
    );
  }
}

/** Where there is less land than window, its middle is shown. */
function within(place: number, start: number, length: number, seen: number): number {
  if (seen >= length) return start + length / 2;
  return Math.max(start + seen / 2, Math.min(start + length - seen / 2, place));
}
