import { guarded } from '../core/faults.ts';
import type { Stage } from '../display/Stage.ts';
import { engine } from '../Engine.ts';

const fastMs = 1000 / 60;
const slowMs = 1000 / 30;
/** Screens don't keep their beat exactly: a frame that comes this early is in time. */
const toleranceMs = 3;
/** Screens that are hidden draw no frames, but the connection's heartbeat and timers must go on. */
const hiddenMs = 1000;

/** Steps the stage at its own rate, however fast the screen is, and slowly while nobody sees it. */
export class FrameLoop {
  private readonly stage: Stage;
  private readonly requestFrame: (callback: () => void) => unknown;
  private readonly beforeFrame: () => void;
  private nextAt = 0;
  private hiddenTick: ReturnType<typeof setInterval> | undefined;
  private isStopped = false;

  constructor(stage: Stage, requestFrame: (callback: () => void) => unknown, beforeFrame: () => void) {
    this.stage = stage;
    this.requestFrame = requestFrame;
    this.beforeFrame = beforeFrame;
  }

  start(): void {
    this.onScreenFrame();
    this.hiddenTick = setInterval(() => {
      if (!this.stage.isVisibility) this.step();
    }, hiddenMs);
  }

  stop(): void {
    this.isStopped = true;
    clearInterval(this.hiddenTick);
  }

  /** The screen is about to be drawn. */
  onScreenFrame(): void {
    if (this.isStopped) return;
    this.requestFrame(() => this.onScreenFrame());
    const now = engine.clock.now();
    if (now < this.nextAt - toleranceMs) return;
    const frameMs = this.stage.isSlow ? slowMs : fastMs;
    this.nextAt += frameMs;
    // After a long frame the beat starts anew: frames can't be caught up with.
    if (this.nextAt < now) this.nextAt = now + frameMs;
    this.step();
  }

  private step(): void {
    guarded(() => {
      this.beforeFrame();
      this.stage.step();
    });
  }
}
