import { engine } from '../Engine.ts';
import { FingerSpeed } from '../input/FingerSpeed.ts';
import type { ScrollBar } from './ScrollBar.ts';

type State = 'rest' | 'held' | 'drag' | 'fling' | 'glide';

const frameMs = 1000 / 60;
/** Speeds in pixels a millisecond: what a finger must have at its release, and a fling's end. */
const flingFrom = 0.15;
const flingUntil = 0.02;
const flingUntilBeyondEnd = 0.2;
/** What is left of a fling's speed after each frame beyond the end. */
const ratioBeyondEnd = 0.7;
/** Flings that are slower than this look as if they stood, in pixels a millisecond. */
const seenSpeed = 0.1;
/** Glides that have less than this to go look as if they stood, in pixels. */
const seenWay = 8;
const wheelMs = 150;
const shortestSnapMs = 200;
const longestSnapMs = 1200;

/**
 * Moves a scroll bar's value as a finger expects it: follows the finger, flies on after it, gives way beyond the
 * ends and returns, and comes to rest on whole lines where the content has them. Works only while something moves.
 */
export class ScrollMotion {
  private readonly bar: ScrollBar;
  private state: State = 'rest';
  private readonly fingerSpeed = new FingerSpeed();
  private finger = 0;
  /** How far the content goes for each pixel of the finger. */
  private gear = 1;
  private speed = 0;
  private from = 0;
  private to = 0;
  private beganAt = 0;
  private duration = 0;

  constructor(bar: ScrollBar) {
    this.bar = bar;
  }

  get isMoving(): boolean {
    return this.state !== 'rest';
  }

  /** Follows the finger from a place on. The thumb of a bar moves the content the other way, and farther. */
  drag(from: number, gear = 1): void {
    this.gear = gear;
    this.finger = from;
    this.fingerSpeed.start(this.finger);
    this.enter('drag');
  }

  /**
   * A finger has come down on the content: it stands until the finger drags it or leaves. Returns whether one could
   * see it move, so that the finger meant to stop it.
   */
  hold(): boolean {
    if (!this.isMoving) return false;
    const wasSeenMoving =
      this.state === 'fling' ? Math.abs(this.speed) > seenSpeed : Math.abs(this.to - this.bar.value) > seenWay;
    this.enter('held');
    return wasSeenMoving;
  }

  /** Goes on by some pixels; false at the end of the way. */
  roll(distance: number): boolean {
    return this.slideTo(this.goal + distance, wheelMs);
  }

  /** Where it is going by itself, or stands. */
  get goal(): number {
    return this.state === 'glide' ? this.to : this.bar.value;
  }

  /** Glides to a value unless a finger holds the content; false when it stands there already. */
  slideTo(value: number, duration: number): boolean {
    if (this.isInHand) return true;
    const goal = this.bar.inRange(value);
    if (goal === this.bar.value) return false;
    this.glideTo(goal, duration);
    return true;
  }

  /** Ends at once whatever moves by itself. A finger that drags keeps its hold: data may change under it. */
  stop(): void {
    if (this.isInHand) this.fingerSpeed.start(this.finger);
    else if (this.isMoving) this.rest();
  }

  /** What glides by itself is at once where it was going. */
  finish(): void {
    if (this.state !== 'glide') return;
    this.bar.moveTo(this.to);
    this.rest();
  }

  private get isInHand(): boolean {
    return this.state === 'drag' || this.state === 'held';
  }

  private enter(state: State): void {
    const wasAtRest = !this.isMoving;
    this.state = state;
    if (!wasAtRest) return;
    this.bar.timer.frameLoop(1, this, this.step);
    this.bar.onStart();
  }

  private rest(): void {
    this.state = 'rest';
    this.bar.timer.clear(this, this.step);
    this.bar.onEnd();
  }

  private step(): void {
    if (this.state === 'fling') this.fly();
    else if (this.state === 'glide') this.glide();
    else this.followFinger();
  }

  private followFinger(): void {
    const { bar } = this;
    const finger = bar.fingerPlace;
    if (this.state === 'drag') this.pull((this.finger - finger) * this.gear);
    this.finger = finger;
    this.fingerSpeed.add(finger);
    if (!engine.pointer.isPressed() || !bar.touchScrollEnable) this.release();
  }

  private pull(distance: number): void {
    const { bar } = this;
    const { elasticDistance: limit } = bar;
    const end = bar.inRange(bar.value);
    const wanted = end + pullFor(bar.value - end, limit) + distance;
    const newEnd = bar.inRange(wanted);
    bar.moveTo(newEnd + give(wanted - newEnd, limit));
  }

  private release(): void {
    const flies = this.state === 'drag' && this.gear === 1 && this.bar.touchScrollEnable;
    this.speed = flies ? -this.fingerSpeed.value : 0;
    const isFast = Math.abs(this.speed) > flingFrom;
    if (isFast && this.bar.lineSize === 0 && !this.isBeyondEnd) this.enter('fling');
    else this.settle();
  }

  private get isBeyondEnd(): boolean {
    return this.bar.inRange(this.bar.value) !== this.bar.value;
  }

  private fly(): void {
    const { bar, isBeyondEnd } = this;
    const { delta } = engine.clock;
    const before = bar.value;
    const time = coastTime(isBeyondEnd ? ratioBeyondEnd : bar.rollRatio);
    const left = Math.exp(-delta / time);
    bar.moveTo(before + this.speed * time * (1 - left));
    // A listener of the change may have stopped it.
    if (this.state !== 'fling') return;
    this.speed *= left;
    const isSlow = Math.abs(this.speed) < (isBeyondEnd ? flingUntilBeyondEnd : flingUntil);
    const isStopped = delta > 0 && bar.value === before;
    if (isSlow || isStopped) this.settle();
  }

  /** Goes to where the content may rest: the nearest line to where the speed would carry it, or back to the end. */
  private settle(): void {
    const { bar, speed } = this;
    this.speed = 0;
    const goal = bar.restingPlace(bar.lineSize > 0 ? bar.value + speed * coastTime(bar.rollRatio) : bar.value);
    const distance = Math.abs(goal - bar.value);
    if (distance === 0) {
      this.rest();
    } else if (bar.lineSize > 0 && !this.isBeyondEnd) {
      // Begins with the finger's speed, as the glide is three times as fast as its average at first.
      const duration = speed === 0 ? 0 : (3 * distance) / Math.abs(speed);
      this.glideTo(goal, Math.min(Math.max(duration, shortestSnapMs), longestSnapMs));
    } else {
      this.glideTo(goal, bar.elasticBackTime);
    }
  }

  private glideTo(goal: number, duration: number): void {
    this.from = this.bar.value;
    this.to = goal;
    this.duration = duration;
    this.beganAt = engine.clock.frameTime;
    this.enter('glide');
  }

  private glide(): void {
    const share = this.duration > 0 ? (engine.clock.frameTime - this.beganAt) / this.duration : 1;
    if (share < 1) {
      this.bar.moveTo(this.to + (this.from - this.to) * (1 - share) ** 3);
      return;
    }
    this.bar.moveTo(this.to);
    // The range may have changed on the way.
    if (this.state === 'glide') this.settle();
  }
}

/** Speed times this is how far a fling goes that keeps the given share of its speed from frame to frame. */
function coastTime(ratio: number): number {
  return -frameMs / Math.log(Math.min(Math.max(ratio, 0.01), 0.99));
}

/** How far content goes beyond its end when it is pulled so far: half as fast at first, never more than the limit. */
function give(pull: number, limit: number): number {
  return pull === 0 ? 0 : (limit * pull) / (Math.abs(pull) + 2 * limit);
}

/** The pull that has taken content so far beyond its end. */
function pullFor(given: number, limit: number): number {
  if (given === 0 || limit === 0) return 0;
  const most = limit * 0.95;
  const within = Math.min(Math.max(given, -most), most);
  return (2 * limit * within) / (limit - Math.abs(within));
}
