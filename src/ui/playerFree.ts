import { GameValues } from '#core/GameValues';
import { hooks } from '#core/hooks';
import { screenInFront } from '#core/leading';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';

/** No fight runs, and no page, pop-up or question is open or on its way: what comes by itself may come now. */
export function isPlayerFree(): boolean {
  const front = screenInFront();
  return !hooks.fights.isInFight && !dialogs.isLoading && (front === null || GameValues.isPlace(front));
}

/** And he isn't tapping: none of his taps meets what comes now instead of what he taps on. */
export const isPlayerAtEase = (): boolean => isPlayerFree() && !engine.pointer.isInUse;
