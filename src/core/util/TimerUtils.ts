import type { Method } from '#engine/core/Handler';
import { Timer, type TimerHandler } from '#engine/core/Timer';
import type { Stage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import { StageUtils } from './StageUtils.ts';

/** How much of a frame may have passed for the rest to count as free. The browser needs some of it, too. */
const FAST_MODE_FRAME_TIME = 10;
const SLOW_MODE_FRAME_TIME = 24;

/**
 * Work that is useful but not urgent: it runs in a frame that has time left, and at its latest moment in any frame.
 * Music starts this way, red points are published and pools are refilled.
 */
export class TimerUtils {
  private static stage: Stage | null = null;
  /** Moved on at the end of each frame, so that a frame's own work comes first. */
  private static lastTimer: Timer;
  /** Everything that may still run before its time, in the order of scheduling. */
  private static readonly waiting = new Set<TimerHandler>();
  /** How often they are looked at, in ms. */
  private static delayTimerInterval = 0;
  private static nextCheck = 0;

  /** Joins the frames of the current stage. Comes by itself with the first call there. */
  static init(): void {
    if (TimerUtils.stage === engine.stage) return;
    TimerUtils.stage = engine.stage;
    TimerUtils.lastTimer = new Timer(engine.clock);
    TimerUtils.waiting.clear();
    TimerUtils.nextCheck = 0;
    StageUtils.init(() => TimerUtils.onFrame());
  }

  /** Looks for free frames more seldom; 0 looks at each. */
  static setTimerInterval(ms: number): void {
    TimerUtils.delayTimerInterval = ms;
    TimerUtils.nextCheck = 0;
  }

  /**
   * Runs the method in the first free frame from `minDelay` on, and `maxDelay` ms after this call at the latest. With
   * `coverBefore` a pending call of the same caller and method is replaced.
   */
  static callInFreeFrame(
    minDelay: number,
    maxDelay: number,
    caller: unknown,
    method: Method | null,
    args: readonly unknown[] | null = null,
    repeat = false,
    coverBefore = true,
  ): TimerHandler | null {
    if (!method) return null;
    TimerUtils.init();
    const { lastTimer } = TimerUtils;
    const latest = Math.max(minDelay, maxDelay);
    const call = [latest, caller, method, args, coverBefore] as const;
    const handler = repeat ? lastTimer.loop(...call) : lastTimer.once(...call);
    handler.beforDelayMs = latest - minDelay;
    TimerUtils.waiting.add(handler);
    return handler;
  }

  /** Cancels what is scheduled for the pair. */
  static clearLastTimer(caller: unknown, method: Method): void {
    TimerUtils.init();
    TimerUtils.lastTimer.clear(caller, method);
  }

  /** Whether the frame still has time for more. */
  static checkIsFreeFrame(slowMs = SLOW_MODE_FRAME_TIME, fastMs = FAST_MODE_FRAME_TIME): boolean {
    return StageUtils.getTimeFromFrameStart() < (engine.stage.isSlow ? slowMs : fastMs);
  }

  private static onFrame(): void {
    const { lastTimer } = TimerUtils;
    lastTimer.update();
    if (lastTimer.currTimer < TimerUtils.nextCheck) return;
    TimerUtils.nextCheck = lastTimer.currTimer + TimerUtils.delayTimerInterval;
    TimerUtils.checkDelayTimer();
  }

  /** Runs as many calls before their time as the frame has room for. */
  private static checkDelayTimer(): void {
    const { waiting, lastTimer } = TimerUtils;
    const now = lastTimer.currTimer;
    for (const handler of waiting) {
      if (!TimerUtils.checkIsFreeFrame()) return;
      if (!handler.method) waiting.delete(handler);
      else if (handler.exeTime - (handler.beforDelayMs ?? 0) <= now) TimerUtils.runEarly(handler, now);
    }
  }

  private static runEarly(handler: TimerHandler, now: number): void {
    if (handler.repeat) {
      handler.exeTime = now + handler.delay;
      handler.run();
      return;
    }
    TimerUtils.waiting.delete(handler);
    TimerUtils.lastTimer.runLast(handler);
  }
}
