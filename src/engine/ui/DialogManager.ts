import { EventType } from '../core/EventType.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import type { Sprite } from '../display/Sprite.ts';
import type { Stage } from '../display/Stage.ts';
import { engine } from '../Engine.ts';
import { Box } from './Box.ts';
import { Component } from './Component.ts';
import { Dialog } from './Dialog.ts';
import { setDialogs } from './dialogs.ts';
import { notch } from './notch.ts';

/** A finger that moves farther between press and release drags, and doesn't tap. */
const tapReach = 40;

/** For scripts outside the client, which find engine modules by the names of their classes. */
export { dialogs } from './dialogs.ts';

/**
 * The layer of the stage that holds the open dialogs and whatever lies among them. One mask is shared by the modal
 * dialogs: it lies directly under the topmost of them.
 */
export class DialogManager extends Box {
  readonly modalMask = new ModalMask(this);
  /** How much dialogs are scaled so that they fit the stage; the smaller one counts. */
  dialogScaleX = 1;
  dialogScaleY = 1;
  private _maskAlpha = 0.6;
  /** Where the player has last pressed beside a dialog; null if he can't have seen it yet, or was typing. */
  private pressedBeside: { readonly x: number; readonly y: number } | null = null;
  /**
   * Dialogs that are loading what they show, in the order in which they were asked for, and how those open that have it.
   * Nothing here takes input until they are open.
   */
  private readonly loading = new Map<Dialog, (() => void) | null>();

  constructor() {
    super();
    this.name = 'dialogs';
    this.mouseEnabled = true;
    this.mouseThrough = true;
    this.left = this.right = this.top = this.bottom = 0;
    this.maskAlpha = this._maskAlpha;
    this.addChild(this.modalMask);
    this.modalMask.on(EventType.MOUSE_DOWN, this, ({ stageX: x, stageY: y }: StageEvent) => {
      this.pressedBeside = this.isFresh || engine.pointer.endsTyping ? null : { x, y };
    });
    // Looked up at each click: the client may put another step in its place.
    this.modalMask.on(EventType.CLICK, this, (release: StageEvent) => {
      if (!this.isFresh && this.isTap(release)) this.clickOutside();
    });
  }

  private get isFresh(): boolean {
    return this.topDialog(isTouchable)?.isFresh ?? false;
  }

  /**
   * Whether the player has tapped beside the dialog. If he still drags what lay there before it came, he doesn't mean
   * to close it.
   */
  private isTap({ stageX, stageY }: StageEvent): boolean {
    const { pressedBeside: press } = this;
    return press !== null && Math.hypot(stageX - press.x, stageY - press.y) < tapReach;
  }

  get uiScale(): number {
    return Math.min(this.dialogScaleX, this.dialogScaleY);
  }

  /** The usual opacity of the mask. Its present one is the mask's own `alpha`: 0 while something has the whole stage. */
  get maskAlpha(): number {
    return this._maskAlpha;
  }

  set maskAlpha(value: number) {
    this._maskAlpha = value;
    this.modalMask.alpha = value;
  }

  /** What a click beside a modal dialog does. Those that only float by, and take no clicks, aren't meant. */
  clickOutside(): void {
    const dialog = this.topDialog(isTouchable);
    if (dialog && !dialog.isTapBesideIgnored) dialog.tappedBeside();
  }

  /** A click beside the stage: in windows of other shapes there is room around it. */
  clickAround(): void {
    if (this.modalMask.visible && !this.isFresh) this.clickOutside();
  }

  /** The topmost dialog that fits. */
  topDialog(fits: (dialog: Dialog) => boolean = () => true): Dialog | null {
    return this.children.findLast((child): child is Dialog => child instanceof Dialog && fits(child)) ?? null;
  }

  /** Takes a dialog in, above the others of its z-order. */
  show(dialog: Dialog, closeOther: boolean): void {
    this.unlock(dialog);
    if (closeOther) this.closeOthers(dialog);
    this.addChild(dialog);
    dialog.visible = true;
    this.placeDialog(dialog);
    this.checkMask();
  }

  private closeOthers(dialog: Dialog): void {
    for (const child of [...this.children].reverse()) {
      if (child instanceof Dialog && child !== dialog) child.giveWay(Dialog.CANCEL);
    }
  }

  // ---- places ----

  /** Places all open dialogs again, as after a change of the stage's size or of the scale. */
  layOut(): void {
    for (const child of [...this.children]) if (child instanceof Dialog) this.placeDialog(child);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.layOut();
  }

  /** In the middle of the stage, below a notch if there is room, where the dialog's own distances don't place it. */
  private placeDialog(dialog: Dialog): void {
    const { uiScale: scale, width, height } = this;
    dialog.scale(scale);
    if (dialog.left === null && dialog.right === null && dialog.centerX === null) {
      dialog.x = (width - dialog.width * scale) / 2 + dialog.pivotX * scale;
    }
    if (dialog.top === null && dialog.bottom === null && dialog.centerY === null) {
      const own = dialog.centredHeight * scale;
      const top = own <= height - notch.height ? notch.height : 0;
      dialog.y = (top + height - own) / 2 + dialog.pivotY * scale;
    }
  }

  // ---- mask ----

  /** Puts the mask where it belongs. Runs by itself at the end of a frame in which dialogs came, went or were hidden. */
  checkMask(): void {
    const dialog = this.topDialog(isMasked);
    this.modalMask.visible = dialog !== null;
    if (!dialog) return;
    this.modalMask.zOrder = dialog.zOrder;
    // While something has the whole stage, it stays out of sight.
    if (this.modalMask.alpha > 0) this.modalMask.alpha = dialog.maskAlpha ?? this.maskAlpha;
  }

  protected override childChanged(child: Sprite): void {
    if (child !== this.modalMask) this.callLater(this.checkMask);
  }

  /** Within its z-order the mask lies under the topmost modal dialog, whichever of the two got there first. */
  keepMaskUnderDialog(): void {
    const { modalMask, children } = this;
    const dialog = this.topDialog((one) => isMasked(one) && one.zOrder === modalMask.zOrder);
    if (!dialog) return;
    const maskPlace = children.indexOf(modalMask);
    const place = children.indexOf(dialog);
    if (maskPlace !== place - 1) this.addChildAt(modalMask, maskPlace < place ? place - 1 : place);
  }

  // ---- input lock ----

  /** Whether dialogs are on their way that will come up over the present ones. */
  get isLoading(): boolean {
    return this.loading.size > 0;
  }

  /** Whether the dialog of that name is on its way. */
  isComing(name: string): boolean {
    return [...this.loading.keys()].some((dialog) => dialog.name === name);
  }

  /** Whether a dialog that fits is open or on its way. */
  hasOrAwaits(fits: (dialog: Dialog) => boolean): boolean {
    return this.topDialog(fits) !== null || [...this.loading.keys()].some(fits);
  }

  /** Keeps input from all dialogs until this one is open, or has ended without ever opening. */
  lock(dialog: Dialog): void {
    this.loading.set(dialog, null);
    this.mouseEnabled = false;
  }

  /**
   * Opens a dialog that has loaded everything. It waits for those that were asked for earlier, which would open over it
   * otherwise.
   */
  openInTurn(dialog: Dialog, open: () => void): void {
    if (!this.loading.has(dialog)) {
      open();
      return;
    }
    this.loading.set(dialog, open);
    this.openNext();
  }

  private openNext(): void {
    const [[dialog, open] = []] = this.loading;
    if (!dialog || !open) return;
    this.loading.set(dialog, null);
    open();
  }

  unlock(dialog: Dialog): void {
    if (this.loading.delete(dialog)) this.callLater(this.openNext);
    this.mouseEnabled = this.loading.size === 0;
  }
}

const isTouchable = (dialog: Dialog) => dialog.visible && dialog.mouseEnabled;

const isMasked = (dialog: Dialog) => dialog.isModal && dialog.visible;

/** A dark veil over the whole layer, which takes clicks also when it can't be seen. */
class ModalMask extends Component {
  private readonly manager: DialogManager;

  constructor(manager: DialogManager) {
    super();
    this.manager = manager;
    this.name = 'modalMask';
    this.visible = false;
    this.left = this.right = this.top = this.bottom = 0;
  }

  /** Its dialog may have come a moment ago, and let taps pass. */
  override get takesPointer(): boolean {
    return super.takesPointer && !this.manager.topDialog(isMasked)?.isUnseen;
  }

  override get zOrder(): number {
    return super.zOrder;
  }

  override set zOrder(value: number) {
    const { manager } = this;
    // A dialog that is still loading may claim the mask too early: it goes where it belongs at the end of the frame.
    if (value !== super.zOrder) manager.callLater(manager.checkMask);
    super.zOrder = value;
    manager.keepMaskUnderDialog();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.graphics.clear();
    this.graphics.drawRect(0, 0, this.width, this.height, '#000000');
  }
}

/** Gives a new stage its dialog layer. */
export function addDialogs(stage: Stage): void {
  setDialogs(stage.addChild(new DialogManager()));
}
