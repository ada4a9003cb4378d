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
import { hold } from '#ui/dialogs/comingUp/turns';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FightKeeper } from './FightKeeper.ts';
import { hasStatistics, openStatistics } from './results.ts';

/** Close type of a result that gives way to a review of its fight, after which it is shown again. */
export const reviewed = 'hold';

/** A tap closes the result only after a pause of this length. */
const calmMs = 700;

type ResultScreen = BaseDialog & { readonly tongji: Button; readonly huifang: Button };
export type VictoryScreen = ResultScreen & { readonly fightSuccTopIns: Box };

/** The two buttons below every result: one shows the statistics, the other one the fight once more. */
export function addResultButtons(screen: ResultScreen, matchTypeOf: () => number): void {
  // If the player is just tapping, the next taps are still meant for the fight, and don't close the result.
  if (isTapping()) engine.pointer.ignoreLateTaps(calmMs);
  else screen.isUnexpected = true;
  screen.addOnClick(screen, screen.tongji, () => openStatistics(matchTypeOf()));
  screen.addOnClick(screen, screen.huifang, () => {
    const matchType = matchTypeOf();
    // Pop-ups wait until the review is over.
    hold(true);
    // Closed by hand before the review closes all screens: a usual closing would lead away from the fight.
    screen.close(reviewed);
    if (LayerManager.toReview(matchType)) return;
    hold(false);
    PopUpWindows.showPopUpWindows();
  });
}

/** Adds these buttons below the victory of a mode with a result screen of its own. */
export function addButtonsOf(matchType: number, screen: ResultScreen): void {
  addResultButtons(screen, () => matchType);
  showResultButtons(screen, matchType, wasPlayed(matchType));
}

/** Shows the buttons that make sense for this fight. A single one stands in the middle. */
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

/** Whether the client has played the last fight of a mode, and not only got its result. */
export const wasPlayed = (matchType: number) =>
  FightKeeper.FIGHT_DATA_CACHE.has(matchType) && !FightKeeper.instance.skippedFights.has(matchType);

export function canReview(matchType: number): boolean {
  return wasPlayed(matchType) && roleState.myLevel >= MiscConst.fight_review_limit;
}

/** Whether closing a result leads back to the fight's mode: not to a review, or to what the player has chosen. */
export const leadsOn = (closeType: string | undefined) => closeType !== reviewed && closeType !== Dialog.CANCEL;

const endFight = () => DispatchManager.dispatchEvent(ModuleCommand.TO_AUTO_FIGHT);

/** To be called when a result closes: opens the screen from which fights of this mode are started. */
export function backToScreen(closeType: string | undefined, matchType: number, openEvent: EventName): void {
  if (!leadsOn(closeType)) {
    if (closeType !== reviewed) leaveFight(matchType, closeType);
    return;
  }
  endFight();
  openAfterFight(matchType, () => TipsUtil.onceOpenUI(openEvent, true));
}

/** To be called when a result closes: leads to where the fight was started, unless the player has chosen something else. */
export function leaveFight(matchType: number, closeType?: string): void {
  engine.pointer.endStory();
  if (LayerManager.runningFight(matchType)) {
    if (leadsOn(closeType)) FightKeeper.instance.checkFightClose(matchType);
    else {
      forgetWayBack(matchType);
      endFight();
    }
  }
  LayerManager.deleteFightData(matchType);
}
