import { engine } from '#engine/Engine';

/** The server has to answer a tap, and the player to read what his button says now. */
const readMs = 1500;
/** Whoever still taps by then wants to go there: the button isn't dead. */
const longestMs = 2500;

/**
 * Heroes grow by tapping on and on, until the same button leads to another page. Who still means the step before stays
 * where he is, for on that page his next tap would pay for something else.
 */
export class GrowthTaps {
  private grownAt = Number.NEGATIVE_INFINITY;
  private lastAt = Number.NEGATIVE_INFINITY;

  grow(): void {
    this.grownAt = this.lastAt = engine.clock.now();
  }

  /** Whether a tap on the button that leads away is no longer one of those. */
  mayLeave(): boolean {
    const now = engine.clock.now();
    const hasRead = now - this.lastAt >= readMs || now - this.grownAt >= longestMs;
    if (!hasRead) this.lastAt = now;
    return hasRead;
  }
}
