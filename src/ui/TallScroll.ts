import { EventType } from '#engine/core/EventType';
import type { Dialog } from '#engine/ui/Dialog';
import { VScrollBar } from '#engine/ui/ScrollBar';

const roomAboveAndBelow = 130;

/** Lets a dialog that is taller than the screen scroll as a whole, under the player's finger. */
export class TallScroll {
  /** How far it stands below the place where its middle is the screen's. */
  lowered = 0;
  private readonly dialog: Dialog;
  private bar: VScrollBar | null = null;

  constructor(dialog: Dialog) {
    this.dialog = dialog;
  }

  fit(height: number, screenHeight: number): void {
    const way = Math.max(0, height + 2 * roomAboveAndBelow - screenHeight);
    if (way > 0) this.bar ??= this.createBar();
    this.bar?.setRange(0, way);
    this.move();
  }

  private createBar(): VScrollBar {
    const bar = this.dialog.addChild(new VScrollBar());
    bar.visible = false;
    bar.target = this.dialog;
    bar.on(EventType.CHANGE, this, this.move);
    return bar;
  }

  private move(): void {
    const { dialog, bar, lowered } = this;
    if (!bar) return;
    this.lowered = bar.max / 2 - bar.value;
    const way = (this.lowered - lowered) * dialog.scaleY;
    if (dialog.centerY === null) dialog.y += way;
    else dialog.centerY += way;
  }
}
