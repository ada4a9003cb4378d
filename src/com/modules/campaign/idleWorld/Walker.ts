import { Sprite } from '#engine/display/Sprite';
import type { Rectangle } from '#engine/geom/Rectangle';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { type HeroLook, TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';
import type { MapTile } from './MapTile.ts';
import { distance, type Facing, facingTo, type Place } from './places.ts';

/** So far around his feet he can be seen. */
const reach = 160;
const hiddenAlpha = 0.5;
const fullStrength = 3;
/** An odd number of times, so that he isn't there in the end. */
const flicker = { times: 5, ms: 200 };
const { STAND, RUN, ATTACK, DEATH } = ESkeletonAction;

/** Whether somebody who stands there can be seen. */
export const isWithin = ({ x, y }: Place, seen: Rectangle) =>
  x > seen.x - reach && x < seen.right + reach && y > seen.y - reach && y < seen.bottom + reach;

/** What somebody does for a while. */
interface Task {
  readonly seconds: number;
  readonly action: string;
  readonly to?: Place;
  readonly facing?: Facing;
}

/** Somebody of the idle world. He does what he is told to, one thing after the other. */
export class Walker extends Sprite {
  private readonly figure = this.addChild(new TiledSceneHeroSimple());
  /** Blows that he bears. */
  strength = fullStrength;
  facing: Facing = { x: 1, y: 1 };
  /** Where it is given, woods half hide him. */
  grid: MapTile | null = null;
  private readonly tasks: Task[] = [];
  private task: Task | null = null;
  private left = 0;
  private from: Place = { x: 0, y: 0 };

  constructor(look: HeroLook | null) {
    super();
    if (look) this.figure.setLook(look);
  }

  get isDown(): boolean {
    return this.strength <= 0;
  }

  // ---- what he is told ----

  /** Forgets all that he was told. */
  halt(): void {
    this.tasks.length = 0;
    this.task = null;
    this.figure.action = STAND;
  }

  /** Looks into another direction in the end. */
  walk(to: Place, speed: number, facing?: Facing): void {
    const seconds = distance(this.goal, to) / speed;
    if (seconds > 0) this.tasks.push({ seconds, action: RUN, to });
    if (facing) this.look(facing);
  }

  look(facing: Facing): void {
    this.tasks.push({ seconds: 0, action: STAND, facing });
  }

  wait(seconds: number): void {
    if (seconds > 0) this.tasks.push({ seconds, action: STAND });
  }

  strike(seconds: number): void {
    this.tasks.push({ seconds, action: ATTACK });
  }

  fall(): void {
    this.halt();
    this.strength = 0;
    this.figure.action = DEATH;
  }

  /** Flickers, and is gone. */
  disappear(): void {
    for (let time = 1; time <= flicker.times; time++) {
      this.timer.once(time * flicker.ms, this, this.show, [time % 2 === 0], false);
    }
  }

  revive(): void {
    this.timer.clear(this, this.show);
    this.halt();
    this.strength = fullStrength;
    this.show(true);
  }

  private show(isThere: boolean): void {
    this.visible = isThere;
  }

  /** Until he has done all. */
  get busySeconds(): number {
    return this.tasks.reduce((sum, { seconds }) => sum + seconds, this.task ? this.left : 0);
  }

  get isBusy(): boolean {
    return this.task !== null || this.tasks.length > 0;
  }

  /** Where he will be then. */
  private get goal(): Place {
    return this.tasks.findLast(({ to }) => to)?.to ?? this.task?.to ?? this;
  }

  // ---- what he does ----

  /** What one task leaves of the time goes to the next. */
  live(seconds: number): void {
    let rest = seconds;
    while (this.task || this.begin()) {
      const spent = Math.min(rest, this.left);
      rest -= spent;
      this.left -= spent;
      this.goOn(this.task!);
      if (this.left > 0) return;
      this.task = null;
      if (this.tasks.length === 0) this.figure.action = STAND;
    }
  }

  private begin(): boolean {
    const task = this.tasks.shift() ?? null;
    this.task = task;
    if (!task) return false;
    this.left = task.seconds;
    this.from = { x: this.x, y: this.y };
    const facing = task.to ? facingTo(this.from, task.to) : task.facing;
    // First what he does: soldiers who run to their places as he turns fall into it there.
    this.figure.action = task.action;
    if (facing) this.turn(facing);
    return true;
  }

  private goOn({ seconds, to }: Task): void {
    if (!to) return;
    const { from } = this;
    const share = 1 - this.left / seconds;
    this.put({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
  }

  /** Whoever stands further south stands before the others. */
  put({ x, y }: Place): void {
    this.pos(x, y);
    this.zOrder = Math.round(y);
    if (this.grid) this.alpha = this.grid.isOpacityTileInWorld(x, y) ? hiddenAlpha : 1;
  }

  /** Figures cost time also where nobody sees them. */
  showWithin(seen: Rectangle): void {
    this.figure.visible = isWithin(this, seen);
  }

  turn(facing: Facing): void {
    this.facing = facing;
    this.figure.turnRound(facing.x < 0);
  }
}
