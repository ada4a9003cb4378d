import { EventType } from '#engine/core/EventType';
import type { Dialog } from '#engine/ui/Dialog';
import { VScrollBar } from '#engine/ui/ScrollBar';

const roomAboveAndBelow = 130;

/**
 * How high a dialog is. One that fills the screen reaches down to the stage's lower edge; one that is taller scrolls as a
 * whole, under the player's finger.
 */
export class DialogHeight {
  private readonly dialog: Dialog;
  /** Of one that fills the screen, before it reached down. */
  private own: number | null = null;
  /** How far it stands below the place where its middle is the screen's. */
  private lowered = 0;
  private bar: VScrollBar | null = null;

  constructor(dialog: Dialog) {
    this.dialog = dialog;
  }

  /** The height by which it stands in the middle of the screen. */
  get centred(): number {
    return (this.own ?? this.dialog.height) - 2 * this.lowered;
  }

  fillScreen(): void {
    this.own = this.dialog.height;
    this.reachDown();
  }

  /** The stage may be higher than the design. */
  reachDown(): void {
    if (this.own !== null) this.dialog.height = this.own + this.dialog.y;
  }

  /** Keeps the middle of the dialog where it is. */
  fit(height: number, screenHeight: number): void {
    const { dialog } = this;
    dialog.y += ((dialog.height - height) * dialog.scaleY) / 2;
    dialog.height = height;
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
