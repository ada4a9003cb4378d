import type { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { type Ease, ease } from './ease.ts';
import type { Handler } from './Handler.ts';
import { live } from './live.ts';

type Numbers = Record<string, number>;

interface TweenOptions {
  ease?: Ease;
  /** Milliseconds before it starts; start values are taken then. */
  delay?: number;
  onUpdate?: Handler | (() => void);
  onComplete?: Handler | (() => void);
}

/**
 * Moves numbers of an object, accessors included, to new values over time. Several run side by side on one
 * target; whoever wants the newest only clears the others first. Ends with its target when that is a node.
 */
export class Tween {
  readonly target: object;
  private readonly goal: Numbers;
  private readonly duration: number;
  private readonly options: TweenOptions;
  private readonly beginsAt: number;
  private start: Numbers | null = null;
  private alive = true;

  private constructor(target: object, goal: Numbers, duration: number, options: TweenOptions) {
    this.target = target;
    this.goal = goal;
    this.duration = duration;
    this.options = options;
    this.beginsAt = engine.clock.frameTime + (options.delay ?? 0);
    live.tweens++;
  }

  /** Moves the target's numbers to the given values. */
  static to(target: object, goal: Numbers, duration: number, options: TweenOptions = {}): Tween {
    return engine.tweens.add(new Tween(target, goal, duration, options));
  }

  /** Sets the target's numbers to the given values at once and moves them back to what they are now. */
  static from(target: object, start: Numbers, duration: number, options: TweenOptions = {}): Tween {
    const numbers = target as Numbers;
    const goal: Numbers = {};
    for (const name of Object.keys(start)) {
      goal[name] = numbers[name];
      numbers[name] = start[name];
    }
    return Tween.to(target, goal, duration, options);
  }

  /** Ends all tweens of the target where they are, without their completions. */
  static clearAll(target: object): void {
    engine.tweens.clearAll(target);
  }

  get isRunning(): boolean {
    return this.alive;
  }

  /** Ends it where it is, without its completion. */
  clear(): void {
    if (!this.alive) return;
    this.alive = false;
    live.tweens--;
  }

  /** Jumps to the end values and completes. */
  complete(): void {
    if (!this.alive) return;
    this.start ??= this.currentValues();
    this.apply(1);
    this.finish();
  }

  /** Moves on to the given time. */
  update(now: number): void {
    // The tween may have been started on a node that was destroyed already.
    if ((this.target as Partial<Sprite>).destroyed) {
      this.clear();
      return;
    }
    const age = now - this.beginsAt;
    if (age < 0) return;
    this.start ??= this.currentValues();
    if (age >= this.duration) {
      this.complete();
      return;
    }
    this.apply((this.options.ease ?? ease.linear)(age / this.duration));
    call(this.options.onUpdate);
  }

  private currentValues(): Numbers {
    const values: Numbers = {};
    for (const name of Object.keys(this.goal)) values[name] = (this.target as Numbers)[name];
    return values;
  }

  private apply(share: number): void {
    const target = this.target as Numbers;
    for (const name in this.goal) {
      const from = this.start![name];
      target[name] = share === 1 ? this.goal[name] : from + (this.goal[name] - from) * share;
    }
  }

  private finish(): void {
    this.clear();
    call(this.options.onUpdate);
    call(this.options.onComplete);
  }
}

function call(callback: Handler | (() => void) | undefined): void {
  if (!callback) return;
  if (typeof callback === 'function') callback();
  else callback.run();
}
