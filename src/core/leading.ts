import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import type { GameDialog } from './GameDialog.ts';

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

/** What the player has before him; what floats by isn't meant. */
export const screenInFront = () => dialogs.topDialog(({ visible, mouseEnabled }) => visible && mouseEnabled);

/** Whether a pop-up lies over the screen of the node: a tap would only close that. */
export function isVeiled(node: Sprite): boolean {
  const { modalMask } = dialogs;
  return modalMask.visible && dialogs.getChildIndex(modalMask) > dialogs.getChildIndex(screenOf(node));
}

function screenOf(node: Sprite): Sprite {
  let screen = node;
  while (screen.parent && screen.parent !== dialogs) screen = screen.parent;
  return screen;
}

/** Whether a full-screen dialog hides a screen, or the one that the node belongs to. */
export function isCovered(node: Sprite): boolean {
  const top = dialogs.topDialog((one) => one.visible && (one as GameDialog).isFullScreen);
  const screen = screenOf(node);
  return !screen.visible || (top !== null && dialogs.getChildIndex(top) > dialogs.getChildIndex(screen));
}
