import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { roleState } from '#core/roleState';
import { isTapping } from '#core/sight';
import { forgetWayBack, openAfterFight } from '#core/wayBack';
import { engine } from '#engine/Engine';
import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { hold } from '#ui/dialogs/comingUp';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FightKeeper } from './FightKeeper.ts';
import { hasStatistics, openStatistics } from './results.ts';

/** Close type of a result whose fight isn't over yet: it is shown once more. */
export const reviewed = 'hold';

/** Whoever pauses for so long has seen the result. */
const calmMs = 700;

type ResultScreen = BaseDialog & { readonly tongji: Button; readonly huifang: Button };
type VictoryScreen = ResultScreen & { readonly fightSuccTopIns: Box };

/** The buttons below every result: statistics, and the fight once more. */
export function addResultButtons(screen: ResultScreen, matchTypeOf: () => number): void {
  // A tap closes the result, but not one that was still meant for the fight, or for what lay over it.
  if (isTapping()) engine.pointer.ignoreLateTaps(calmMs);
  else screen.isUnexpected = true;
  screen.addOnClick(screen, screen.tongji, () => openStatistics(matchTypeOf()));
  screen.addOnClick(screen, screen.huifang, () => {
    const matchType = matchTypeOf();
    // What waits behind the result would open over the review.
    hold(true);
    // The review closes all screens, and this one would lead away from it.
    screen.close(reviewed);
    if (LayerManager.toReview(matchType)) return;
    hold(false);
    PopUpWindows.showPopUpWindows();
  });
}

/** The same below the victory of a mode that has a screen of its own. */
export function addButtonsOf(matchType: number, screen: ResultScreen): void {
  addResultButtons(screen, () => matchType);
  showResultButtons(screen, matchType, wasPlayed(matchType));
}

/** A button without the other stands in the middle. Some modes have no statistics. */
export function showResultButtons(
  { tongji, huifang }: ResultScreen,
  matchType: number,
  hasReview: boolean,
  withoutStatistics: readonly number[] = [],
): void {
  tongji.visible = hasStatistics(matchType) && !withoutStatistics.includes(matchType);
  huifang.visible = hasReview;
  if (!hasReview) tongji.centerX = 0;
  if (!tongji.visible) huifang.centerX = 0;
}

/** The rewards of most fights stand in one row. */
const oneRow = { most: 4, height: 160 };

/** Between title and buttons is room for several rows of rewards. A single one takes no more than it needs. */
export function fitToRewards(screen: VictoryScreen, rewards: Box, count: number): void {
  if (count === 0 || count > oneRow.most) return;
  endEarlier(screen, screen.fightSuccTopIns, rewards.height - oneRow.height);
  rewards.height = oneRow.height;
}

/** Moves the end of a result's band up, with the buttons on it. */
export function endEarlier(screen: ResultScreen, band: Box, room: number): void {
  for (const part of [screen, band]) part.height -= room;
  for (const button of [screen.tongji, screen.huifang]) button.y -= room;
}

/** Nobody can look at a fight again that was only decided, or of which only the result came. */
export const wasPlayed = (matchType: number) =>
  FightKeeper.FIGHT_DATA_CACHE.has(matchType) && !FightKeeper.instance.skippedFights.has(matchType);

export function canReview(matchType: number): boolean {
  return wasPlayed(matchType) && roleState.myLevel >= MiscConst.fight_review_limit;
}

/** Whether a closed result leads on: not to a review, and not when it gives way to what the player has chosen. */
export const leadsOn = (closeType: string | undefined) => closeType !== reviewed && closeType !== Dialog.CANCEL;

const endFight = () => DispatchManager.dispatchEvent(ModuleCommand.TO_AUTO_FIGHT);

/** A result was closed: the player goes back to the screen of its fights. */
export function backToScreen(closeType: string | undefined, matchType: number, openEvent: EventName): void {
  if (!leadsOn(closeType)) {
    if (closeType !== reviewed) leaveFight(matchType, closeType);
    return;
  }
  endFight();
  openAfterFight(matchType, () => TipsUtil.onceOpenUI(openEvent, true));
}

/** The result was seen: the player goes back to where the fight was started, unless he has chosen something else. */
export function leaveFight(matchType: number, closeType?: string): void {
  if (LayerManager.runningFight(matchType)) {
    if (leadsOn(closeType)) FightKeeper.instance.checkFightClose(matchType);
    else {
      forgetWayBack(matchType);
      endFight();
    }
  }
  LayerManager.deleteFightData(matchType);
}
