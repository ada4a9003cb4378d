import { engine } from '#engine/Engine';
import type { GameDialog } from './GameDialog.ts';
import { isCovered } from './sight.ts';

let isLinked = false;

/**
 * Whoever is led somewhere sees it. The event of a screen that is open already changes nothing by itself. Raised by a
 * tap, it brings forward what others cover; raised by a link, it also turns to the page that the link names.
 */
export function leadByLink(open: () => void): void {
  isLinked = true;
  try {
    open();
  } finally {
    isLinked = false;
  }
}

export const isLedByLink = () => isLinked;

/** Whether the player has asked for what happens now. */
export const isLed = () => isLinked || engine.pointer.isReleasing;

/** Whether an open screen has to open anew, so that the player sees what he is led to. */
export function opensAnew(dialog: GameDialog): boolean {
  const isMainScreen = dialog.zOrder < 0;
  if (dialog._hold_ || (isMainScreen && !isLinked)) return false;
  return isCovered(dialog) ? isLed() : isLinked && !isMainScreen;
}
