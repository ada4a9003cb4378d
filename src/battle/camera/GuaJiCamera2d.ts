import { MainIconConst } from '#core/constants/MainIconConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { WorldMapCamera } from './WorldMapCamera.ts';

const moveSpeed = 1.2;
/** After a drag the player may look around before the window follows anything again. */
const restMs = 3000;

/** A camera that the player can drag. */
export class GuaJiCamera2d extends WorldMapCamera {
  /** Stays where `setPos` has put it. */
  isLock = false;
  /** On the wide layout only the idle tab can be dragged, unless this is set. */
  mustMove = false;
  private target: Sprite | null = null;
  private pointer: Point | null = null;
  private middle = new Point();
  private restsUntil = 0;

  constructor(scene: Sprite, mapWidth: number, mapHeight: number, width: number, height: number) {
    super(scene, mapWidth, mapHeight, width, height);
    scene.size(width, height);
  }

  resetSize(width: number, height: number): void {
    this.scene.size(width, height);
    Object.assign(this.cameraRect, { width, height });
    this.scene.scrollRect = this.cameraRect;
  }

  /** Puts the window's corner exactly there, also beyond the map's edge. */
  setPos(x: number, y: number, isLock = false): void {
    this.isLock = isLock;
    this.moveWindow({ x, y });
  }

  protected override follow(): void {
    if (!this.isLock && !this.pointer && engine.clock.frameTime >= this.restsUntil) super.follow();
  }

  // ---- dragging ----

  addClick(target: Sprite): void {
    this.target = target;
    target.on(EventType.MOUSE_DOWN, this, this.onDown);
    target.on(EventType.MOUSE_MOVE, this, this.onDrag);
    target.on(EventType.MOUSE_UP, this, this.onUp);
    target.on(EventType.MOUSE_OUT, this, this.onUp);
  }

  private get canBeDragged(): boolean {
    return !GlobalConfig.isYeGame || this.mustMove || hooks.menu.selectedTab() === MainIconConst.TAB_GUAJI;
  }

  private onDown(event: StageEvent): void {
    if (event.touches.length > 1) return;
    event.stopPropagation();
    const { x, y, width, height } = this.cameraRect;
    this.middle = new Point(x + width / 2, y + height / 2);
    this.pointer = new Point(event.stageX, event.stageY);
  }

  /** Two fingers don't drag. */
  private onDrag({ stageX, stageY, touches }: StageEvent): void {
    const { pointer, middle } = this;
    if (!pointer || this.isLock || !this.canBeDragged || touches.length > 1) return;
    middle.setTo(middle.x - moveSpeed * (stageX - pointer.x), middle.y - moveSpeed * (stageY - pointer.y));
    pointer.setTo(stageX, stageY);
    this.restsUntil = engine.clock.frameTime + restMs;
    this.quickMoveTo(middle);
  }

  private onUp(): void {
    this.pointer = null;
  }

  override destroy(): void {
    this.target?.offAllCaller(this);
    super.destroy();
  }
}
