import { engine } from '#engine/Engine';
import type { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { DispatchManager } from './DispatchManager.ts';
import type { GameDialog } from './GameDialog.ts';
import { hooks } from './hooks.ts';
import { perRole } from './perRole.ts';

/** Opens a screen once more that has closed as the player followed a link in it. */
export type WayBack = () => void;

let current: WayBack | null = null;

/** The screen that `open` opens leads whoever leaves it back to where he has come from. */
export function openFrom(wayBack: WayBack | null, open: () => void): void {
  const outer = current;
  current = wayBack;
  try {
    open();
  } finally {
    current = outer;
  }
}

/** Only the first screen has it: others that open with it lie above. */
export function takeWayBack(): WayBack | null {
  const taken = current;
  current = null;
  return taken;
}

/** By the type of the fight for which the screen has closed that had it. */
class KeptWays extends Map<number, WayBack> {}

/** A fight closes the screens that it begins from. */
export function keepWayBack(matchType: number): void {
  const wayBack = dialogs.topDialog((one) => one.wayBack !== null)?.wayBack;
  if (wayBack) perRole(KeptWays).set(matchType, wayBack);
}

/** The player goes elsewhere after the fight. */
export const forgetWayBack = (matchType: number): boolean => perRole(KeptWays).delete(matchType);

/** The screen to which the player returns leads him back as it did before the fight. */
export function openAfterFight(matchType: number, open: () => void): void {
  const wayBack = perRole(KeptWays).get(matchType) ?? null;
  forgetWayBack(matchType);
  openFrom(wayBack, open);
}

/** To the page in front and the tab below it. The screens of tabs stay open, and pop-ups on a page don't come again. */
export function wayBackHere(): WayBack | null {
  const isPage = (one: Dialog) => one.visible && one.zOrder >= 0 && (one as GameDialog).isFullScreen;
  const openAgain = (dialogs.topDialog(isPage) as GameDialog | null)?.wayHere?.();
  if (!openAgain) return null;
  const tab = hooks.menu.selectedTab();
  return () => {
    if (tab !== hooks.menu.selectedTab()) DispatchManager.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
    engine.timer.frameOnce(1, null, openAgain);
  };
}
