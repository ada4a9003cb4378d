import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Point } from '#engine/geom/Point';
import type { Rectangle } from '#engine/geom/Rectangle';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';

const { STAND, RUN, ATTACK } = ESkeletonAction;

/** How far a hero reaches around his feet, with his soldiers and his label. */
const reachAroundFeet = { side: 160, up: 260, down: 60 };

interface Walk {
  path: readonly Point[];
  msPerTile?: number;
  /** Runs with each step of the frame. */
  onMove?: () => void;
  onArrive?: () => void;
}

/**
 * Somebody who walks over a map, from tile to tile in the same time each. He looks where he goes, and strikes when he has
 * arrived. What he looks like is left to others.
 */
export abstract class TiledSceneHeroBase extends Sprite {
  /** The number under which the map knows him. */
  id = 0;
  protected _action: string = STAND;
  private walk: Required<Walk> | null = null;
  private from: { x: number; y: number } = { x: 0, y: 0 };
  private walkedMs = 0;
  private step = 0;

  // ---- the look ----

  get action(): string {
    return this._action;
  }

  set action(value: string) {
    if (value === this._action) return;
    this._action = value;
    this.showAction();
  }

  protected abstract showAction(): void;
  /** Figures look to the right by themselves. */
  abstract set isFlipX(value: boolean);

  setAtk(): void {
    this.action = ATTACK;
  }

  /** Shows him only while the window does: figures cost time also where nobody sees them. */
  abstract showWithin(seen: Rectangle): void;

  protected isWithin(seen: Rectangle): boolean {
    const { x, y } = this;
    return (
      x > seen.x - reachAroundFeet.side &&
      x < seen.right + reachAroundFeet.side &&
      y > seen.y - reachAroundFeet.down &&
      y < seen.bottom + reachAroundFeet.up
    );
  }

  // ---- walking ----

  /** Walks along a path from where he stands. With an empty path he has arrived at once. */
  runPath({ path, msPerTile = 100, onMove = () => {}, onArrive = () => {} }: Walk): void {
    this.reset();
    if (path.length === 0) {
      this.setAtk();
      onArrive();
      return;
    }
    this.walk = { path, msPerTile, onMove, onArrive };
    this.walkedMs = 0;
    this.turnTo(0);
    this.action = RUN;
    this.timer.frameLoop(1, this, this.goOn);
  }

  get isWalking(): boolean {
    return this.walk !== null;
  }

  /** Stays where he is. */
  reset(): void {
    this.walk = null;
    this.clearTimer(this, this.goOn);
  }

  /** How many points of his way are behind him. */
  getNowPathIndex(): number {
    return this.step;
  }

  private goOn(): void {
    const { path, msPerTile, onMove, onArrive } = this.walk!;
    this.walkedMs += engine.clock.delta;
    const steps = Math.min(path.length, this.walkedMs / msPerTile);
    while (this.step < Math.floor(steps)) this.turnTo(this.step + 1);
    const hasArrived = this.step === path.length;
    if (hasArrived) {
      this.reset();
      this.setAtk();
    } else {
      const { from } = this;
      const to = path[this.step];
      const share = steps - this.step;
      this.pos(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share);
    }
    onMove();
    if (hasArrived) onArrive();
  }

  /** Stands on the last point and looks to the next one. */
  private turnTo(step: number): void {
    const { path } = this.walk!;
    this.step = step;
    if (step > 0) this.pos(path[step - 1].x, path[step - 1].y);
    this.from = { x: this.x, y: this.y };
    const next = path[step];
    if (next && next.x !== this.x) this.isFlipX = next.x < this.x;
  }
}
