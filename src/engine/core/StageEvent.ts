import { pathOf } from '../display/pathOf.ts';
import type { Sprite } from '../display/Sprite.ts';

/** One finger or mouse on the stage. */
export interface TouchPoint {
  readonly touchId: number;
  stageX: number;
  stageY: number;
}

/** What listeners of pointer and key events get. */
export class StageEvent {
  readonly type: string;
  /** The topmost node at the pointer, or the input that has the keys. */
  readonly target: Sprite;
  /** The node whose listener runs now. */
  currentTarget: Sprite;
  readonly stageX: number;
  readonly stageY: number;
  /** 0 for the mouse and the first finger. */
  readonly touchId: number;
  /** All fingers on the stage; empty for a mouse. */
  readonly touches: readonly TouchPoint[];
  /** Wheel steps, positive away from the player. */
  readonly delta: number;
  readonly keyCode: number;
  readonly ctrlKey: boolean;
  readonly shiftKey: boolean;
  readonly altKey: boolean;
  /** Whether a button has reacted to the click. What lies around the button must not react as well. */
  isAnswered = false;
  /** What becomes of it if nobody on its way has stopped it. */
  atLast: (() => void) | null = null;
  private stopped = false;

  constructor(type: string, target: Sprite, details: StageEventDetails = {}) {
    this.type = type;
    this.target = target;
    this.currentTarget = target;
    this.stageX = details.stageX ?? 0;
    this.stageY = details.stageY ?? 0;
    this.touchId = details.touchId ?? 0;
    this.touches = details.touches ?? [];
    this.delta = details.delta ?? 0;
    this.keyCode = details.keyCode ?? 0;
    this.ctrlKey = details.ctrlKey ?? false;
    this.shiftKey = details.shiftKey ?? false;
    this.altKey = details.altKey ?? false;
  }

  /** Parents don't hear of it; other listeners of this node do. */
  stopPropagation(): void {
    this.stopped = true;
  }

  /** Raises it at the target and at each of its parents up to the stage. */
  bubble(): void {
    for (const node of pathOf(this.target)) {
      if (this.stopped) return;
      // A listener further down may have destroyed this one.
      if (node.destroyed) continue;
      this.currentTarget = node;
      node.event(this.type, this);
    }
    if (!this.stopped) this.atLast?.();
  }

  /** Raises the same at another node, for which it was meant, if that takes it now. */
  passTo(node: Sprite): void {
    if (node.takesPointer) new StageEvent(this.type, node, this).bubble();
  }

  /** Raises it at the target alone. */
  raise(): void {
    if (!this.target.destroyed) this.target.event(this.type, this);
  }
}

interface StageEventDetails {
  stageX?: number;
  stageY?: number;
  touchId?: number;
  touches?: readonly TouchPoint[];
  delta?: number;
  keyCode?: number;
  ctrlKey?: boolean;
  shiftKey?: boolean;
  altKey?: boolean;
}
