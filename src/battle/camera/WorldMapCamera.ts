import { GlobalConfig } from '#core/GlobalConfig';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';

interface Spot {
  readonly x: number;
  readonly y: number;
}

/** Share of the way to its goal that the window goes in a millisecond. */
const easeShare = 0.005;

/** Shows a window's worth of a map that is larger than the screen, and moves the window over it. */
export class WorldMapCamera {
  /** What of the map can be seen. */
  readonly cameraRect: Rectangle;
  readonly mapWidth: number;
  readonly mapHeight: number;
  /** Told the window whenever it has moved. */
  onMove: ((window: Rectangle) => void) | null = null;
  protected readonly scene: Sprite;
  /** Where the window glides to, and what it follows. */
  protected goal: Spot | null = null;
  protected followed: Sprite | null = null;

  constructor(scene: Sprite, mapWidth: number, mapHeight: number, width: number, height: number) {
    this.scene = scene;
    this.mapWidth = mapWidth;
    this.mapHeight = mapHeight;
    this.cameraRect = new Rectangle(0, 0, width, height);
    this.show();
    engine.timer.frameLoop(1, this, this.update);
  }

  // ---- moving ----

  /** Puts the window's middle on a point at once. */
  quickMoveTo(point: Spot): void {
    this.goal = null;
    this.moveWindow(this.getPosVal(point));
  }

  moveTo(point: Spot | null): void {
    this.goal = point && new Point(point.x, point.y);
  }

  focus(sprite: Sprite | null): void {
    this.followed = sprite;
  }

  /** The corner of the window whose middle is on a point, as near as the map's edges allow. */
  getPosVal({ x, y }: Spot): Point {
    const { width, height } = this.cameraRect;
    const within = (value: number, max: number) => Math.max(0, Math.min(value, max));
    return new Point(
      within(x - Math.floor(width / 2), this.mapWidth - width),
      within(y - Math.floor(height / 2), this.mapHeight - height),
    );
  }

  /** Nobody looks while the client is in the background. */
  protected update(): void {
    if (GlobalConfig.onFocus) this.follow();
  }

  protected follow(): void {
    const target = this.followed ?? this.goal;
    if (!target) return;
    const { x, y } = this.getPosVal(target);
    const share = Math.min(1, engine.clock.delta * easeShare);
    const { cameraRect: window } = this;
    const isThere = Math.hypot(x - window.x, y - window.y) < 0.5;
    if (isThere && !this.followed) this.goal = null;
    this.moveWindow(
      isThere ? { x, y } : { x: window.x + (x - window.x) * share, y: window.y + (y - window.y) * share },
    );
  }

  protected moveWindow({ x, y }: Spot): void {
    const { cameraRect: window } = this;
    if (x === window.x && y === window.y) return;
    window.x = x;
    window.y = y;
    this.show();
    this.onMove?.(window);
  }

  private show(): void {
    this.scene.scrollRect = this.cameraRect;
  }

  destroy(): void {
    engine.timer.clearAll(this);
    this.onMove = null;
    this.followed = this.goal = null;
  }
}
