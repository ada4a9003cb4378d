import { Sprite } from '#engine/display/Sprite';
import type { Rectangle } from '#engine/geom/Rectangle';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { type HeroLook, TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';
import type { MapTile } from './MapTile.ts';
import { distance, type Facing, facingTo, type Place } from './places.ts';

/** How far a figure reaches around its feet, in pixels. */
const reach = 160;
const hiddenAlpha = 0.5;
const fullStrength = 3;
/** An odd number of changes, so that the figure is hidden in the end. */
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

/** A figure of the idle world. It does the tasks that it was given, one after the other. */
export class Walker extends Sprite {
  private readonly figure = this.addChild(new TiledSceneHeroSimple());
  /** How many blows the walker can take. */
  strength = fullStrength;
  facing: Facing = { x: 1, y: 1 };
  /** The map's grid, for walkers whom trees half hide. */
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

  // ---- giving tasks ----

  /** Forgets all tasks. */
  halt(): void {
    this.tasks.length = 0;
    this.task = null;
    this.figure.action = STAND;
  }

  /** Walks to a place, and may turn into another direction there. */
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

  /** Flickers for a moment and is hidden then. */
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

  /** The seconds until the last task is done. */
  get busySeconds(): number {
    return this.tasks.reduce((sum, { seconds }) => sum + seconds, this.task ? this.left : 0);
  }

  get isBusy(): boolean {
    return this.task !== null || this.tasks.length > 0;
  }

  /** Where the walker will be after his last task. */
  private get goal(): Place {
    return this.tasks.findLast(({ to }) => to)?.to ?? this.task?.to ?? this;
  }

  // ---- doing them ----

  /** Lets some time pass. What one task leaves of it goes to the next. */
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
    // The action comes first: a figure may consist of soldiers, who run to their new places when it turns.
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

  /** Places the figure. Those further south are drawn in front of the others. */
  put({ x, y }: Place): void {
    this.pos(x, y);
    this.zOrder = Math.round(y);
    if (this.grid) this.alpha = this.grid.isOpacityTileInWorld(x, y) ? hiddenAlpha : 1;
  }

  /** Hides the figure outside the visible part of the map, as drawing it would cost time. */
  showWithin(seen: Rectangle): void {
    this.figure.visible = isWithin(this, seen);
  }

  turn(facing: Facing): void {
    this.facing = facing;
    this.figure.turnRound(facing.x < 0);
  }
}
