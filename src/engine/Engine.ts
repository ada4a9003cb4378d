import { CallLater } from './core/CallLater.ts';
import { Clock } from './core/Clock.ts';
import { Timer } from './core/Timer.ts';
import { TweenList } from './core/TweenList.ts';
import type { Stage } from './display/Stage.ts';
import type { Pointer } from './input/Pointer.ts';

/** Draws the stage; without one the engine runs all the same, as it does in tests. */
export interface Renderer {
  render(stage: Stage): void;
}

/** What every node and control stands on: time, deferred calls and the stage. */
class Engine {
  clock!: Clock;
  /** The main timer. Calls of one node that must end with it belong on the node's own `timer`. */
  timer!: Timer;
  later!: CallLater;
  tweens!: TweenList;
  /** Timers of single nodes that have something to do. */
  nodeTimers!: Set<Timer>;
  renderer: Renderer | null = null;
  /** Both set when the stage is made. */
  stage!: Stage;
  pointer!: Pointer;

  constructor() {
    this.reset(new Clock());
  }

  /** Starts from nothing, on the given clock. */
  reset(clock: Clock): void {
    this.clock = clock;
    this.timer = new Timer(clock);
    this.later = new CallLater();
    this.tweens = new TweenList();
    this.nodeTimers = new Set();
    this.renderer = null;
  }

  /** A timer whose calls end with their owner. */
  createTimer(): Timer {
    return new Timer(this.clock, (timer) => this.nodeTimers.add(timer));
  }

  /** Timers first, then tweens, then the deferred calls that they and the input asked for. */
  update(): void {
    this.clock.tick();
    this.timer.update();
    for (const timer of this.nodeTimers) {
      timer.update();
      if (timer.isIdle) this.nodeTimers.delete(timer);
    }
    this.tweens.update(this.clock.frameTime);
    this.later.update();
  }
}

export const engine = new Engine();
