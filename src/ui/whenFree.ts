import { MainIconConst } from '#core/constants/MainIconConst';
import { hooks } from '#core/hooks';
import { doings } from '#core/net/Doings';
import { perRole } from '#core/perRole';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { BaseDialog } from './BaseDialog.ts';
import { MenuEventVO } from './MenuEventVO.ts';
import { PopUpWindows } from './PopUpWindows.ts';

/** Then the result of what has just happened is there, if it has one. */
const lookMs = 1000;
/** Whoever touches nothing for so long is about to do nothing else. */
const restMs = 4000;
/** Between two interruptions. */
const peaceMs = 180_000;

/** The player looks at something else than the main screen and its tabs, such as a war's map: hints and posters would disturb. */
export function isElsewhere(): boolean {
  const top = dialogs.topDialog((dialog) => dialog instanceof BaseDialog && dialog.visible);
  return top !== null && !MenuEventVO.getMenuEventVoByClsName(top.name);
}

/**
 * Runs an offer once the player has time for it: victory, level-up, the way home and whatever he does then come first.
 * Another one of the same caller takes its place.
 */
export function whenFree(caller: object, offer: () => void): void {
  engine.timer.once(lookMs, caller, lookAgain, [caller, offer]);
}

/**
 * The same for what interrupts: it comes once the player has come to rest in the city, so that it meets no tap, and
 * long after the last one.
 */
export function whenAtRest(caller: object, offer: () => void): void {
  whenFree(caller, () => {
    if (!isAtRest()) {
      whenAtRest(caller, offer);
      return;
    }
    doings.unasked(() => offer.call(caller));
    // It may have had nothing to show.
    if (PopUpWindows.isUnaskedOneComing) keepPeace(peaceMs);
  });
}

/** Until when the player is left in peace. */
export class Peace {
  until = 0;
}

function keepPeace(ms: number): void {
  const peace = perRole(Peace);
  peace.until = Math.max(peace.until, engine.clock.now() + ms);
}

/** Something lies in the city that is soon gone: whoever reaches for it isn't interrupted, nor right after. */
export const letReach = (): void => keepPeace(restMs);

function isAtRest(): boolean {
  const tab = hooks.menu.openTab();
  const isInCity = !tab || tab === MainIconConst.TAB_CITY;
  const now = engine.clock.now();
  return isInCity && now - engine.pointer.usedAt >= restMs && now >= perRole(Peace).until;
}

export const forgetOffer = (caller: object): void => engine.timer.clear(caller, lookAgain);

function lookAgain(caller: object, offer: () => void): void {
  const isBusy = isElsewhere() || dialogs.isLoading || PopUpWindows.isShowing || hooks.fights.isInFight;
  if (isBusy) whenFree(caller, offer);
  else offer.call(caller);
}
