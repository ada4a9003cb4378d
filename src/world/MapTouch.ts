import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { FingerSpeed } from '#engine/input/FingerSpeed';
import { leastDrag } from '#engine/input/leastDrag';
import type { Camera } from './Camera.ts';

const leastScale = 0.4;
const mostScale = 1;
const wheelNotch = { factor: 1.15, ms: 150 };
/**
 * When the player lets go, the land glides on. `halvedMs`: in which time its speed halves. `slowest`: the speed in
 * pixels a ms at which it stops.
 */
const fling = { halvedMs: 150, slowest: 0.03 };

/** Where fingers hold the map: the middle between them, and how far they are from it. */
interface Grip {
  readonly middle: Point;
  readonly reach: number;
}

/**
 * Lets the player move a map. The land stays under his fingers, goes on when he lets it go, and grows around the pointer
 * when he turns the wheel. Taps are left to what lies on the map.
 */
export class MapTouch {
  private readonly map: Camera;
  private readonly area: Sprite;
  private readonly isLocked: () => boolean;
  private readonly fingers = new Map<number, Point>();
  /** How far the fingers have dragged the land; null as long as they may only tap. */
  private dragged: Point | null = null;
  private readonly speedX = new FingerSpeed();
  private readonly speedY = new FingerSpeed();
  private wheel: Tween | null = null;
  private scaleGoal = 0;

  /** The area takes the presses; this ends with it. While `isLocked` returns true nothing can be moved. */
  constructor(map: Camera, area: Sprite, isLocked = () => false) {
    this.map = map;
    this.area = area;
    this.isLocked = isLocked;
    area.on(EventType.MOUSE_DOWN, this, this.onPress);
    area.on(EventType.MOUSE_WHEEL, this, this.onWheel);
    area.on(EventType.REMOVED, this, this.dropFingers);
  }

  // ---- fingers ----

  private onPress({ touchId, stageX, stageY }: StageEvent): void {
    if (this.isLocked()) return;
    if (this.fingers.size === 0) this.followFingers();
    this.fingers.set(touchId, this.inWindow(stageX, stageY));
  }

  private followFingers(): void {
    const { stage } = engine;
    this.map.clearMoveTo();
    this.wheel?.clear();
    this.stopGliding();
    stage.on(EventType.MOUSE_MOVE, this, this.onMove);
    stage.on(EventType.MOUSE_UP, this, this.onRelease);
    // The host may take a finger away, as when a call comes.
    stage.on(EventType.MOUSE_OUT, this, this.onRelease);
  }

  private onMove({ touchId, stageX, stageY }: StageEvent): void {
    const finger = this.fingers.get(touchId);
    if (!finger) return;
    const place = this.inWindow(stageX, stageY);
    if (!this.dragged) {
      if (Math.hypot(place.x - finger.x, place.y - finger.y) < leastDrag) return;
      this.startDragging();
    }
    const before = this.grip;
    this.fingers.set(touchId, place);
    this.follow(before, this.grip);
  }

  private startDragging(): void {
    this.dragged = new Point();
    this.speedX.start(0);
    this.speedY.start(0);
    engine.pointer.cancelClick();
  }

  private get grip(): Grip {
    const fingers = [...this.fingers.values()];
    const mean = (of: (finger: Point) => number) => fingers.reduce((sum, one) => sum + of(one), 0) / fingers.length;
    const middle = new Point(
      mean(({ x }) => x),
      mean(({ y }) => y),
    );
    return { middle, reach: mean(({ x, y }) => Math.hypot(x - middle.x, y - middle.y)) };
  }

  private follow(before: Grip, now: Grip): void {
    const [x, y] = [now.middle.x - before.middle.x, now.middle.y - before.middle.y];
    this.map.offsetPos(-x, -y);
    if (before.reach > 0 && now.reach > 0) this.scaleAt((this.map.scale * now.reach) / before.reach, now.middle);
    this.dragged!.setTo(this.dragged!.x + x, this.dragged!.y + y);
    this.speedX.add(this.dragged!.x);
    this.speedY.add(this.dragged!.y);
  }

  private onRelease({ touchId }: StageEvent): void {
    if (!this.fingers.delete(touchId) || this.fingers.size > 0) return;
    const isFlung = this.dragged !== null;
    this.dropFingers();
    if (!isFlung) return;
    this.area.timer.frameLoop(1, this, this.glide, [new Point(this.speedX.value, this.speedY.value)]);
    // Also a press beside the land: what it leads to would glide out of sight.
    engine.stage.once(EventType.MOUSE_DOWN, this, this.stopGliding);
  }

  private dropFingers(): void {
    this.fingers.clear();
    this.dragged = null;
    engine.stage.offAllCaller(this);
  }

  private stopGliding(): void {
    this.area.clearTimer(this, this.glide);
  }

  private glide(speed: Point): void {
    const { delta } = engine.clock;
    this.map.offsetPos(-speed.x * delta, -speed.y * delta);
    const left = 0.5 ** (delta / fling.halvedMs);
    speed.setTo(speed.x * left, speed.y * left);
    if (Math.hypot(speed.x, speed.y) < fling.slowest) this.stopGliding();
  }

  // ---- the wheel ----

  private onWheel({ delta, stageX, stageY }: StageEvent): void {
    if (this.isLocked()) return;
    const { map } = this;
    const from = this.wheel?.isRunning ? this.scaleGoal : map.scale;
    this.scaleGoal = this.inRange(from * wheelNotch.factor ** delta);
    this.wheel?.clear();
    const place = this.inWindow(stageX, stageY);
    const eye = { scale: map.scale };
    const onUpdate = () => this.scaleAt(eye.scale, place);
    this.wheel = Tween.to(eye, { scale: this.scaleGoal }, wheelNotch.ms, { ease: ease.quadOut, onUpdate });
  }

  private scaleAt(scale: number, { x, y }: Point): void {
    this.map.scaleAt(this.inRange(scale), x, y);
  }

  private inRange(scale: number): number {
    return Math.max(leastScale, this.map.coveringScale, Math.min(mostScale, scale));
  }

  /** Seen from the middle of the window. */
  private inWindow(stageX: number, stageY: number): Point {
    const place = new Point(stageX, stageY);
    const { window } = this.map;
    if (!window) return place;
    window.globalToLocal(place);
    return place.setTo(place.x - window.width / 2, place.y - window.height / 2);
  }
}
