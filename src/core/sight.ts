import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import type { GameDialog } from './GameDialog.ts';
import { GameValues } from './GameValues.ts';
import { hooks } from './hooks.ts';

/**
 * What the player looks at, and what he is doing. Whoever wants to know whether a screen is in sight, or whether he may
 * be disturbed, asks here; what comes up by itself waits in `ui/dialogs/comingUp`, whose kinds ask for all.
 */

// ---- what is in front ----

/** The screen that the player's taps are for. Dialogs that take no taps only float by, and don't count. */
export const screenInFront = (): Dialog | null =>
  dialogs.topDialog(({ visible, mouseEnabled }) => visible && mouseEnabled);

/** The topmost screen that hides all that lies below it. One that still waits for its pictures hides nothing yet. */
export const pageInFront = () =>
  dialogs.topDialog((one) => one.visible && !one.isHeldBack && (one as GameDialog).isFullScreen) as GameDialog | null;

/** The topmost dialog with a veil around it: all else is dimmed. */
export const popUpInFront = () => dialogs.topDialog(({ visible, isModal }) => visible && isModal) as GameDialog | null;

/** Whether no dialog is open, nor about to open. */
export const isNothingOpen = (): boolean => !dialogs.topDialog() && !dialogs.isLoading;

// ---- one screen: each question may be asked of any node on it ----

/** Whether no other dialog lies over the node's. */
export const isOnTop = (node: Sprite): boolean => screenInFront()?.contains(node) === true;

/** Whether a pop-up lies over the node's screen: it can still be seen, but a tap on it would only close the pop-up. */
export function isVeiled(node: Sprite): boolean {
  const { modalMask } = dialogs;
  return modalMask.visible && dialogs.getChildIndex(modalMask) > dialogs.getChildIndex(screenAround(node));
}

/** Whether the node's screen is hidden, as below a page. */
export const isCovered = (node: Sprite): boolean => !screenAround(node).visible || isBelowPage(node);

export function isBelowPage(node: Sprite): boolean {
  const page = pageInFront();
  return page !== null && dialogs.getChildIndex(page) > dialogs.getChildIndex(screenAround(node));
}

/** The dialog in which a node lies, or the topmost of those around it. */
export function screenAround(node: Sprite): Sprite {
  const { parent } = node;
  return parent && parent !== dialogs && parent !== engine.stage ? screenAround(parent) : node;
}

// ---- what the player is doing ----

export const isFighting = (): boolean => hooks.fights.isInFight;

/** Once his fight is over, only its result leads him out of it. */
export const isFightGoingOn = (): boolean => isFighting() && !hooks.fights.isOver;

/** The player reads, chooses or arranges something, or waits for a screen. In places he only looks around. */
export function isReading(): boolean {
  const front = screenInFront() as GameDialog | null;
  return dialogs.isLoading || !(front === null || GameValues.isPlace(front)) || front?.isMenuOpen === true;
}

/** The player follows a battle that goes on by itself: what covered it would hide how it turns out. */
export const isWatching = (): boolean => (screenInFront() as GameDialog | null)?.isWatched === true;

/** The player reads what others write to him. */
export const isTalking = (): boolean =>
  [screenInFront(), pageInFront()].some((screen) => (screen as GameDialog | null)?.isTalk === true);

/** A draw of his is still turning out, even if one of its heroes has stepped before it. */
export const isInSuspense = (): boolean => dialogs.hasOrAwaits((one) => (one as GameDialog).isInSuspense === true);

/** What he has gained floats by, or is about to: what came up now would lie below it. */
export const isGainFloatingBy = (): boolean => dialogs.hasOrAwaits(({ mouseEnabled }) => !mouseEnabled);

/** The player does nothing that would be disturbed. */
export const isPlayerFree = (): boolean => !isFighting() && !isReading();

/** A finger is on the screen, or was a moment ago: what comes up now would catch its next tap. */
export const isTapping = (): boolean => engine.pointer.isInUse;

/** The main screen or one of its tabs is before him, rather than a war's map or another screen. */
export function isAtHome(): boolean {
  const front = screenInFront();
  return (front === null || front.zOrder < 0) && hooks.menu.hasTabs();
}
