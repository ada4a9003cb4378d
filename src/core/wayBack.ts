import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { DispatchManager } from './DispatchManager.ts';
import type { GameDialog } from './GameDialog.ts';
import { hooks } from './hooks.ts';
import { perRole } from './perRole.ts';

/**
 * The way back of a player who has followed a link: the screen that he came from has closed, and opens again when he
 * leaves the one that the link has opened.
 */
export type WayBack = () => void;

let current: WayBack | null = null;

/** Runs `open`, and gives the screen that it opens this way back. */
export function openFrom(wayBack: WayBack | null, open: () => void): void {
  const outer = current;
  current = wayBack;
  try {
    open();
  } finally {
    current = outer;
  }
}

/** For the screen that opens now. Only the first one has the way back: others that open with it lie above. */
export function takeWayBack(): WayBack | null {
  const taken = current;
  current = null;
  return taken;
}

/** Ways back of screens that have closed for a fight, by its type. */
class KeptWays extends Map<number, WayBack> {}

/** To be called before a fight closes the screens that it begins from. */
export function keepWayBack(matchType: number): void {
  const wayBack = dialogs.topDialog((one) => one.wayBack !== null)?.wayBack;
  if (wayBack) perRole(KeptWays).set(matchType, wayBack);
}

/** The player goes elsewhere after the fight. */
export const forgetWayBack = (matchType: number): boolean => perRole(KeptWays).delete(matchType);

/** Runs `open` after a fight, and gives the screen that it opens the way back that it had before. */
export function openAfterFight(matchType: number, open: () => void): void {
  const wayBack = perRole(KeptWays).get(matchType) ?? null;
  forgetWayBack(matchType);
  openFrom(wayBack, open);
}

const pageHere = () =>
  dialogs.topDialog((one) => one.visible && one.zOrder >= 0 && (one as GameDialog).isFullScreen) as GameDialog | null;

/** The way back to the page in front, and to the tab below it. Pop-ups on the page don't come again. */
export const wayBackHere = (): WayBack | null => wayBackTo(pageHere());

/**
 * For ways that a pop-up shows: it goes, and the page below it stays. That only comes again if it has closed meanwhile,
 * as shops do, or for a fight. Where there is no page, the player comes back to his tab.
 */
export function wayBackFromPopUp(): WayBack {
  const page = pageHere();
  const tab = hooks.menu.selectedTab();
  const toTab = () => DispatchManager.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
  const openAgain = wayBackTo(page) ?? toTab;
  return () => {
    if (!page || page.destroyed) openAgain();
  };
}

/** For links whose screen lies over the one in front, which only comes again if a fight there has closed it. */
export function wayBackAfterFight(): WayBack | null {
  const screen = dialogs.topDialog((one) => one.visible && one.zOrder >= 0) as GameDialog | null;
  const wayBack = wayBackTo(screen);
  return wayBack && (() => screen?.destroyed && wayBack());
}

/**
 * To be called before a page below others gives way to a new one of its class: whoever leaves the page that lies over it
 * comes back to it all the same.
 */
export function keepInReach(page: GameDialog | null): void {
  if (!page?.isFullScreen || page.zOrder < 0) return;
  const others = dialogs.children.slice(dialogs.getChildIndex(page) + 1) as GameDialog[];
  const above = others.find(({ isFullScreen }) => isFullScreen);
  if (above) above.wayBack ??= wayBackTo(page);
}

function wayBackTo(screen: GameDialog | null): WayBack | null {
  const openAgain = screen?.wayHere?.();
  if (!openAgain) return null;
  const tab = hooks.menu.selectedTab();
  return () => {
    if (tab !== hooks.menu.selectedTab()) DispatchManager.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
    engine.timer.frameOnce(1, null, openAgain);
  };
}
