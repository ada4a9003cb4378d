import { engine } from '#engine/Engine';
import type { GameDialog } from './GameDialog.ts';
import { isCovered } from './sight.ts';

let isLinked = false;

/**
 * Runs `open` as the step of a link, so that the player sees the screen to which it leads. Usually the event of a
 * screen that is open already changes nothing. Raised by a tap, it brings the screen forward if others cover it; raised
 * by a link, it also turns to the page that the link names.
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
