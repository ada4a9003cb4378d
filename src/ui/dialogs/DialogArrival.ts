import { doings } from '#core/net/Doings';
import { screenInFront } from '#core/sight';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { loader, Priority } from '#engine/io/Loader';
import { dialogs } from '#engine/ui/dialogs';
import { awaitedPictures, missingPictures } from './awaitedPictures.ts';
import type { BaseDialog } from './BaseDialog.ts';
import type { Kind } from './comingUp/kinds.ts';
import { isPopUpShown } from './comingUp/queue.ts';
import { isResult } from './comingUp/results.ts';
import { bringNext, openWhenFree } from './comingUp/turns.ts';
import { DialogLoadingProgress } from './DialogLoadingProgress.ts';

/** How long a new dialog waits for its large pictures at most. */
const picturesMs = 250;

/** How a dialog comes into sight: it loads its files before it opens, and its large pictures before it shows. */
export class DialogArrival {
  private readonly dialog: BaseDialog;

  constructor(dialog: BaseDialog) {
    this.dialog = dialog;
  }

  /** The ground with the rest: without it, words and buttons would lie over the screen below, or on black. */
  get files(): string[] {
    const { resName, panelBgURL } = this.dialog;
    return [resName ?? [], panelBgURL || []].flat();
  }

  // ---- before it opens ----

  /**
   * Keeps the player from tapping while it loads, unless it floats by without a wait. What he waits for comes before all
   * that the screens below still load.
   */
  loadThen(openNow: () => void, isAwaited: boolean, isModal: boolean): void {
    const { dialog } = this;
    if (!isAwaited && isModal) {
      this.load(this.files, this.onlyHere(openNow));
      return;
    }
    if (isAwaited) dialogs.lock(dialog);
    if (isAwaited && dialog.isShowLoading) DialogLoadingProgress.instance.Show(true);
    // No wait blocks for good: the lock ends when the overlay would.
    dialog.timer.once(DialogLoadingProgress.TIMEOUT, this, this.unlock);
    const isPassedOver = isAwaited ? this.watchPlayer() : () => false;
    const openIfWanted = () => (isPassedOver() ? dialog.close() : openNow());
    const onLoaded = () => {
      dialog.timer.clear(this, this.unlock);
      dialogs.openInTurn(dialog, () => this.endLoading(openIfWanted, isAwaited));
    };
    this.load(this.files, onLoaded, isAwaited ? Priority.First : Priority.Usual);
    // Large pictures begin to load now, and not only when the dialog is built and waits for them.
    if (!dialog.isViewBuilt) loader.load(missingPictures(classOf(dialog).scene));
  }

  /**
   * What comes unasked and covers a screen is meant for the one that is in front now: if the player has gone on when it is
   * loaded, it ends, and whoever has opened it looks anew where it belongs.
   */
  private onlyHere(openNow: () => void): () => void {
    const { dialog } = this;
    const front = screenInFront();
    const open = () => {
      if (dialogs.isLoading) dialog.timer.frameOnce(1, this, open);
      else if (screenInFront() === front) openNow();
      else dialog.close();
    };
    return open;
  }

  /** Loads what it shows, and opens once it has that and the player is free. */
  loadInSilenceThen(open: () => void, kind: Kind | undefined): void {
    let isReady = false;
    openWhenFree(this.dialog, open, { kind, isReady: () => isReady });
    this.load(this.files, () => {
      isReady = true;
      engine.later.add(null, bringNext);
    });
  }

  /**
   * Returns how to find out whether the player has turned to something else since he tapped for the dialog, as he may when
   * the wait has taken too long. Main screens, results and pop-ups come all the same: others wait for them.
   */
  private watchPlayer(): () => boolean {
    const { dialog } = this;
    const { isReleasing, releases: press } = engine.pointer;
    const mayStayAway = isReleasing && !dialog._hold_ && dialog.zOrder >= 0 && !isPopUpShown() && !isResult(dialog);
    return () => mayStayAway && doings.hasTurnedSince(press);
  }

  private endLoading(openNow: () => void, isAwaited: boolean): void {
    try {
      openNow();
    } finally {
      // Also when the dialog fails: the player has to get on.
      this.unlock();
      // Asked anew: a dialog that has more to load keeps the overlay, and ends it itself.
      if (isAwaited && this.dialog.isShowLoading) DialogLoadingProgress.instance.Close();
    }
  }

  private unlock(): void {
    dialogs.unlock(this.dialog);
  }

  // ---- before it shows ----

  /**
   * Together with its large pictures, unless they take long. Its icons follow, before all that the screens below still
   * wait for. What floats by, holds the screen or takes the place of a main one is there at once.
   */
  comeIntoSight(): void {
    const { dialog } = this;
    const canWait = dialog.visible && dialog.mouseEnabled && !dialog._hold_ && dialog.zOrder >= 0;
    const { large, icons } = canWait ? awaitedPictures(dialog) : { large: [], icons: [] };
    if (large.length > 0) {
      dialog.isHeldBack = true;
      dialog.timer.once(picturesMs, this, this.endHolding);
      this.load(large, () => this.endHolding(), Priority.First);
    }
    loader.load(icons, null, null, null, Priority.First);
    dialog.onDialogOpenOrClose();
  }

  private endHolding(): void {
    const { dialog } = this;
    if (dialog.destroyed || !dialog.isHeldBack) return;
    dialog.isHeldBack = false;
    dialog.onDialogOpenOrClose();
    // The bars go by what the player sees.
    dialog.updateDialog();
  }

  private load(files: string[], onLoaded: () => void, priority?: number): void {
    classOf(this.dialog).toLoadRes(files, Handler.create(this.dialog, onLoaded), priority);
  }
}

const classOf = (dialog: BaseDialog) => dialog.constructor as typeof BaseDialog;
