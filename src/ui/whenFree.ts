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

/** The same for what interrupts: it comes once the player has come to rest in the city, so that it meets no tap. */
export function whenAtRest(caller: object, offer: () => void): void {
  whenFree(caller, () => {
    if (isAtRest()) doings.unasked(() => offer.call(caller));
    else whenAtRest(caller, offer);
  });
}

class Reach {
  until = 0;
}

/** Something lies in the city that is soon gone: whoever reaches for it isn't interrupted, nor right after. */
export function letReach(): void {
  perRole(Reach).until = engine.clock.now() + restMs;
}

function isAtRest(): boolean {
  const tab = hooks.menu.openTab();
  const isInCity = !tab || tab === MainIconConst.TAB_CITY;
  const now = engine.clock.now();
  return isInCity && now - engine.pointer.usedAt >= restMs && now >= perRole(Reach).until;
}

export const forgetOffer = (caller: object): void => engine.timer.clear(caller, lookAgain);

function lookAgain(caller: object, offer: () => void): void {
  const isBusy = isElsewhere() || dialogs.isLoading || PopUpWindows.isShowing || hooks.fights.isInFight;
  if (isBusy) whenFree(caller, offer);
  else offer.call(caller);
}
