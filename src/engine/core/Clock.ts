/** The one source of time. Everything that moves or waits asks it, and tests move it by hand. */
export class Clock {
  /** Start of the current frame, ms since the epoch. */
  frameTime: number;
  /** Length of the last frame in ms. */
  delta = 0;
  /** Frames since the start. */
  frame = 0;

  private readonly source: () => number;

  constructor(source: () => number = systemTime) {
    this.source = source;
    this.frameTime = source();
  }

  /** Milliseconds since the epoch, now. */
  now(): number {
    return this.source();
  }

  /** Begins a frame. */
  tick(): void {
    const now = this.source();
    this.delta = now - this.frameTime;
    this.frameTime = now;
    this.frame++;
  }
}

/** Counts on from the start: unlike the system's clock, it never jumps back. Some mini-game hosts have only that one. */
const startTime = globalThis.performance ? Date.now() - performance.now() : 0;

function systemTime(): number {
  return globalThis.performance ? Math.floor(startTime + performance.now()) : Date.now();
}
