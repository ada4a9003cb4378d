import { MathUtils, Vector3 } from 'three';
import type { StageEvent, TouchPoint } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { anglesOf, quaternionOf, setWorldTurn } from './Game3DUtils.ts';
import type { ShowCamera } from './ShowCamera.ts';

const { clamp } = MathUtils;

/** Degrees for each unit of the stage, and distance for each step of the wheel or each unit that fingers part in a second. */
const mouseSettings = { pointer: 1, wheel: 0.3 };

/** Lets fingers or mouse turn a camera about what it looks at, and bring it nearer. */
export class ModelViewer {
  canRotation_X = true;
  canRotation_Y = true;
  canScale = true;
  readonly AroundPos = new Vector3();
  readonly angleRange = [-30, 90] as const;
  readonly distanceRange = [2, 10] as const;
  /** The higher, the sooner the camera is where it was sent. */
  damper = 5;
  readonly CurrentAngles = new Vector3();
  readonly targetAngles = new Vector3();
  CurrentDistance: number;
  targetDistance: number;
  deltaWheel = 0;
  private readonly owner: ShowCamera;
  /** Keeps what is shown at its place on the stage, under the turned camera. */
  private readonly onTurned: () => void;
  private isPressed = false;
  private lastX = 0;
  private lastY = 0;
  private lastEvent: StageEvent | null = null;
  /** How far two fingers were apart; null while there is but one. */
  private lastSpan: number | null = null;

  constructor(owner: ShowCamera, onTurned: () => void) {
    this.owner = owner;
    this.onTurned = onTurned;
    const { x, y } = anglesOf(owner.quaternion);
    this.CurrentAngles.set(-x, y, 0);
    this.targetAngles.copy(this.CurrentAngles);
    this.CurrentDistance = owner.orthographicVerticalSize;
    this.targetDistance = this.CurrentDistance;
  }

  get Touchs(): readonly TouchPoint[] {
    return this.lastEvent?.touches ?? [];
  }

  get TouchCount(): number {
    return this.Touchs.length;
  }

  get GetAxisX(): number {
    return engine.pointer.x - this.lastX;
  }

  get GetAxisY(): number {
    return engine.pointer.y - this.lastY;
  }

  get GetForward(): Vector3 {
    return this.owner.getWorldDirection(new Vector3());
  }

  // ---- input ----

  mouseDown(event: StageEvent): void {
    this.isPressed = true;
    this.lastEvent = event;
    this.notePointer();
  }

  mouseUp(): void {
    this.isPressed = false;
    this.lastSpan = null;
  }

  mouseMove(event: StageEvent): void {
    this.lastEvent = event;
  }

  mouseWheel({ delta }: StageEvent): void {
    this.deltaWheel += delta;
  }

  // ---- each frame ----

  onUpdate(seconds: number): void {
    if (this.isPressed && this.TouchCount < 2) this.turn();
    if (this.canScale) this.zoom(seconds);
    if (!this.canRotation_X) this.targetAngles.y = 0;
    if (!this.canRotation_Y) this.targetAngles.x = 0;
    // After a long frame it is there: further would be beyond.
    const way = Math.min(1, seconds * this.damper);
    this.CurrentAngles.lerp(this.targetAngles, way);
    this.CurrentDistance += (this.targetDistance - this.CurrentDistance) * way;
    const { x, y } = this.CurrentAngles;
    setWorldTurn(this.owner, quaternionOf(new Vector3(-x, y, 0)));
    this.owner.orthographicVerticalSize = this.CurrentDistance;
    this.onTurned();
    this.notePointer();
  }

  private turn(): void {
    const { targetAngles, angleRange } = this;
    targetAngles.y -= this.GetAxisX * mouseSettings.pointer;
    targetAngles.x = clamp(targetAngles.x + this.GetAxisY * mouseSettings.pointer, ...angleRange);
    this.lastSpan = null;
  }

  private zoom(seconds: number): void {
    this.targetDistance -= this.deltaWheel * mouseSettings.wheel;
    this.deltaWheel = 0;
    const [one, other] = this.Touchs;
    if (this.isPressed && one && other) {
      const span = Math.hypot(one.stageX - other.stageX, one.stageY - other.stageY);
      this.targetDistance -= (span - (this.lastSpan ?? span)) * seconds * mouseSettings.wheel;
      this.lastSpan = span;
    }
    this.targetDistance = clamp(this.targetDistance, ...this.distanceRange);
  }

  private notePointer(): void {
    this.lastX = engine.pointer.x;
    this.lastY = engine.pointer.y;
  }
}
