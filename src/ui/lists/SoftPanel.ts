/*
 * Fades both ends of a scrolling panel with veils whose opacity follows the distance left to
 * scroll, updated on display, on scrolling and on each refresh.
 */
import { EventType } from '#engine/core/EventType';
import { Box } from '#engine/ui/Box';
import { Panel } from '#engine/ui/Panel';
import { SoftEnd } from './SoftEnd.ts';

/** A panel whose texts or rows fade into the sheet below where they go on. */
export class SoftPanel extends Panel {
  private upperEnd: SoftEnd | null = null;
  private lowerEnd: SoftEnd | null = null;

  constructor() {
    super();
    this.on(EventType.DISPLAY, this, this.soften);
    this.vScrollBar.on(EventType.CHANGE, this, this.soften);
  }

  override refresh(): void {
    super.refresh();
    this.soften();
  }

  protected soften(): void {
    const { vScrollBar: bar, width, height } = this;
    // Made once, at the first overflow, and kept: later calls only update them.
    if (bar.max > bar.min && !this.lowerEnd) {
      const ends = this.addPart(new Box());
      this.upperEnd = new SoftEnd(ends, 'upper');
      this.lowerEnd = new SoftEnd(ends, 'lower');
    }
    // Scrolled down by 4 pixels, the upper veil gets an opacity of 0.4.
    this.upperEnd?.update({ width, edge: 0, shown: height, hidden: bar.value - bar.min });
    this.lowerEnd?.update({ width, edge: height, shown: height, hidden: bar.max - bar.value });
  }
}
