import type { Box } from '#engine/ui/Box';
import { UIProgressBarEx } from '#ui/controls/UIProgressBarEx';

/** A piece on its way to the next level of a kind. */
interface Experience {
  readonly oid: number;
  readonly level: number;
  readonly exp: number;
  /** How much experience makes the next level. */
  readonly wanted: number;
}

const runMs = 500;

/**
 * The bar of a piece's experience. It runs up when the piece has grown, also past a level; for another piece it stands
 * at once.
 */
export class ExperienceBar {
  private readonly bar: UIProgressBarEx;
  private shown: Experience | null = null;

  constructor(box: Box, format?: string) {
    this.bar = UIProgressBarEx.SetUIProgressBar(this, box, format);
  }

  /** Returns whether the piece has grown since it was last shown. */
  show(now: Experience): boolean {
    const before = this.shown;
    this.shown = now;
    if (before?.oid !== now.oid) {
      this.bar.SetValue(now.exp, now.wanted);
      return false;
    }
    const hasRisen = now.level > before.level;
    const hasGrown = hasRisen || now.exp !== before.exp;
    if (hasGrown) this.bar.SetValueLerp(now.exp, now.wanted, hasRisen, runMs);
    return hasGrown;
  }
}
