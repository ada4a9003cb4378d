import { engine } from '#engine/Engine';

/** After such a pause between two taps, the player has read what the button says now. */
const readMs = 1500;
/** So long after the hero has last grown, the button answers all the same: it must not seem dead. */
const longestMs = 2500;

/**
 * Guards buttons that raise a hero with each tap until a limit is reached, and then lead to another page. A player who
 * is still tapping to raise the hero must not get there by mistake: his next tap would pay for something else.
 */
export class GrowthTaps {
  private grownAt = Number.NEGATIVE_INFINITY;
  private lastAt = Number.NEGATIVE_INFINITY;

  /** To be called at each tap that raises the hero. */
  grow(): void {
    this.grownAt = this.lastAt = engine.clock.now();
  }

  /**
   * To be asked at each tap on a button that leads to another page now. False while the player still means to raise the
   * hero.
   */
  mayLeave(): boolean {
    const now = engine.clock.now();
    const hasRead = now - this.lastAt >= readMs || now - this.grownAt >= longestMs;
    if (!hasRead) this.lastAt = now;
    return hasRead;
  }
}
