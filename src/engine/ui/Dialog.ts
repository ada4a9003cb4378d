import { EventType } from '../core/EventType.ts';
import { StageEvent } from '../core/StageEvent.ts';
import { engine } from '../Engine.ts';
import { Button } from './Button.ts';
import { dialogs } from './dialogs.ts';
import { View } from './View.ts';

/** A dialog can't be closed by a tap so soon after it has opened: the tap was meant for what lies below. */
const freshMs = 400;
/** The same for a dialog that the player hasn't asked for: he has to notice it first. */
const surpriseMs = 1000;
/** The same for a finger that has hammered on since before the dialog came: its owner has to see first what it is. */
const noticeMs = 1500;

/**
 * A screen that is opened over others and closed again. It has no children before its first opening: what they show
 * may have to be loaded first.
 */
export class Dialog extends View {
  /** Close types of the kit; a screen may close itself with any other text, often the name of the pressed button. */
  static readonly CLOSE = 'close';
  static readonly CANCEL = 'cancel';
  static readonly OK = 'ok';
  static readonly NO = 'no';

  /** Dims and blocks what lies below. */
  isModal = false;
  /** How dark the mask below it is, if not as usual. */
  maskAlpha: number | null = null;
  autoDestroyAtClosed = true;
  private isClosed = false;
  private wasOpened = false;
  private shownAt = Number.NEGATIVE_INFINITY;
  /** It comes by itself: taps that the player has aimed before he could see it are for what lies below. */
  isUnexpected = false;
  private _isHeldBack = false;
  /** Where the player has come from, if that has closed. */
  wayBack: (() => void) | null = null;

  constructor() {
    super(false);
    this.mouseEnabled = true;
  }

  /** The height by which it stands in the middle of the stage. */
  get centredHeight(): number {
    return this.height;
  }

  /**
   * Shows the dialog above the others of its z-order; `onOpened` has run when this returns. An open dialog comes to
   * the top and hears `onOpened` again. One that has ended meanwhile stays so.
   */
  open(closeOther = true, param?: unknown): void {
    if (this.destroyed) return;
    this.buildView();
    this.isClosed = false;
    this.wasOpened = true;
    const isNew = !this.parent;
    // Nobody sees it before it is filled, however long a slow phone takes for that.
    if (isNew) this.shownAt = Number.POSITIVE_INFINITY;
    try {
      dialogs.show(this, closeOther);
      this.onOpened(param);
    } finally {
      if (isNew) this.shownAt = engine.clock.now();
    }
  }

  /** Only its buttons hear of taps yet. */
  get isFresh(): boolean {
    const age = engine.clock.now() - this.shownAt;
    const isHammeredOn = age < noticeMs && engine.pointer.hasHurriedSince(this.shownAt);
    return isHammeredOn || age < (this.isUnexpected ? surpriseMs : freshMs);
  }

  get isUnseen(): boolean {
    return this.isUnexpected && (this.isHeldBack || engine.pointer.aimedAt - this.shownAt < freshMs);
  }

  override get takesPointer(): boolean {
    return super.takesPointer && !this.isUnseen;
  }

  /** Open, but out of sight, as the largest things that it shows are still on their way. */
  get isHeldBack(): boolean {
    return this._isHeldBack;
  }

  set isHeldBack(value: boolean) {
    if (value === this._isHeldBack) return;
    this._isHeldBack = value;
    this.alpha = Number(!value);
    if (value) {
      if (!this.isUnexpected) dialogs.lock(this);
      return;
    }
    dialogs.unlock(this);
    this.shownAt = engine.clock.now();
  }

  /** Opens it beside the others. */
  show(closeOther = false): void {
    this.open(closeOther);
  }

  /** Opens it as a modal dialog. */
  popup(closeOther = false): void {
    this.isModal = true;
    this.open(closeOther);
  }

  /**
   * Tells CLOSE first, to those who keep the dialog and must forget it, then leaves the stage and ends. Closing it
   * while its resources load keeps it from opening. Twice does no harm: a close button closes it by its own handler
   * and by its name.
   */
  close(type?: string): void {
    if (this.destroyed || this.isClosed) return;
    this.isClosed = true;
    if (this.autoDestroyAtClosed) this.event(EventType.CLOSE);
    this.removeSelf();
    dialogs.checkMask();
    if (this.wasOpened) {
      this.onClosed(type);
      if (type === Dialog.CLOSE) (this.wayBack ?? this.leadBack).call(this);
    }
    if (this.autoDestroyAtClosed) this.destroy();
  }

  /** Something else takes its place, or what it was opened for is over. Returns whether it has gone. */
  giveWay(type?: string): boolean {
    this.close(type);
    return true;
  }

  /** Whether a tap beside the dialog means something else than to close it. */
  get isTapBesideIgnored(): boolean {
    return false;
  }

  /** The player has tapped on the mask around it. */
  tappedBeside(): void {
    this.close(Dialog.CLOSE);
  }

  /** Runs at each opening. */
  protected onOpened(_param?: unknown): void {}

  /** Runs while the dialog still has all its children. */
  protected onClosed(_type?: string): void {}

  /** The player has left it himself, by its cross or beside it. Some dialogs lead him back to where he has come from. */
  protected leadBack(): void {}

  /** Clicks reach this after their own listeners, and also when a screen has dropped all listeners of the dialog. */
  override event(type: string, data?: unknown): boolean {
    if (type === EventType.CLICK && data instanceof StageEvent && this.isTooEarly(data)) return false;
    const wasHeard = super.event(type, data);
    if (type === EventType.CLICK && data instanceof StageEvent) this.onClick(data);
    return wasHeard;
  }

  private isTooEarly({ target, isAnswered }: StageEvent): boolean {
    return this.isFresh && !isAnswered && !(target instanceof Button);
  }

  /** Runs for each click within the dialog. */
  protected onClick({ target }: StageEvent): void {
    if (target.name === Dialog.CLOSE) this.close(Dialog.CLOSE);
  }

  override destroy(destroyChild = true): void {
    dialogs.unlock(this);
    super.destroy(destroyChild);
  }
}
