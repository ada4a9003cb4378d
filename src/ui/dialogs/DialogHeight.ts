import { GlobalConfig } from '#core/GlobalConfig';
import { EventType } from '#engine/core/EventType';
import type { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { VScrollBar } from '#engine/ui/ScrollBar';

const roomAboveAndBelow = 130;
/** With less than that a pop-up would look like a bar. */
const lowestPopUp = 260;
/** Nobody should have to scroll for so little. */
const littleMore = 40;

/**
 * How high a dialog is. One that fills the screen reaches down to the stage's lower edge; one that is taller scrolls as a
 * whole, under the player's finger. Pop-ups are as high as their entries need.
 */
export class DialogHeight {
  private readonly dialog: Dialog;
  /** The dialog's own height, before it was stretched down to the stage's lower edge. */
  private own: number | null = null;
  /** How far it stands below the place where its middle is the screen's. */
  private lowered = 0;
  private bar: VScrollBar | null = null;
  /** The height that the scene gives a pop-up which is as high as its entries need. */
  private drawn: number | null = null;
  /** The height at which all its entries would be seen. */
  private needed = 0;
  /** Whether the height follows the first entries by now; from then on it only grows. */
  private isFitted = false;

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

  /** The screen has another size. It may be higher than the design; pop-ups stand in its middle again. */
  onScreenSize(): void {
    if (this.drawn !== null) this.fitNeeded();
    if (!this.bar) this.lowerTo(0);
    this.reachDown();
  }

  private reachDown(): void {
    if (this.own !== null) this.dialog.height = this.own + this.dialog.y;
  }

  /**
   * Keeps the middle of the dialog where it is. Once the player has seen it, its head stays instead if there is room below:
   * the button that closes it must not move away under his finger.
   */
  fit(height: number, screenHeight: number): void {
    const { dialog } = this;
    const growth = height - dialog.height;
    dialog.y -= (growth * dialog.scaleY) / 2;
    dialog.height = height;
    this.scrollOver(Math.max(0, height + 2 * roomAboveAndBelow - screenHeight));
    const isSeen = !dialog.isFresh && dialog.top === null && dialog.bottom === null;
    if (isSeen && !this.bar) this.lowerTo(Math.min(this.lowered + growth / 2, spaceBelow(height)));
  }

  /** Lets the dialog scroll so far. Once it has had to, it keeps its scroll bar. */
  private scrollOver(way: number): void {
    if (way > 0) this.bar ??= this.createBar();
    this.bar?.setRange(0, way);
    this.move();
  }

  /** The height that the scene gives the dialog, whatever its entries need. */
  get designed(): number {
    return this.drawn ?? this.dialog.height;
  }

  /** How high its entries may make it: as it was drawn, and by as much more as the screen is higher than the lowest. */
  private get highest(): number {
    return this.designed + Math.max(0, dialogs.height / dialogs.uiScale - GlobalConfig.DesignDeviceH);
  }

  /**
   * Entries have come that leave so much of the height free. A pop-up is as high as they need, as far as there is room.
   * After the first of them it only grows: nothing moves about under the finger.
   */
  fitEntries(spareHeight: number, count: number): void {
    if (this.isFitted && spareHeight >= 0) return;
    this.isFitted ||= count > 0;
    const { height } = this.dialog;
    this.drawn ??= height;
    this.needed = Math.max(lowestPopUp, height - spareHeight);
    this.fitNeeded();
  }

  private fitNeeded(): void {
    const { dialog, highest, needed } = this;
    const wanted = needed > highest + littleMore ? highest : needed;
    // It has room: it never has to scroll.
    if (wanted !== dialog.height) this.fit(wanted, Number.POSITIVE_INFINITY);
  }

  private createBar(): VScrollBar {
    const bar = this.dialog.addChild(new VScrollBar());
    bar.visible = false;
    bar.target = this.dialog;
    bar.on(EventType.CHANGE, this, this.move);
    return bar;
  }

  private move(): void {
    if (this.bar) this.lowerTo(this.bar.max / 2 - this.bar.value);
  }

  private lowerTo(lowered: number): void {
    const { dialog } = this;
    const way = (lowered - this.lowered) * dialog.scaleY;
    this.lowered = lowered;
    if (dialog.centerY === null) dialog.y += way;
    else dialog.centerY += way;
  }
}

/** How much room a dialog in the middle of the screen has below it, down to the main menu. */
const spaceBelow = (height: number) => Math.max(0, (dialogs.height / dialogs.uiScale - height) / 2 - roomAboveAndBelow);
