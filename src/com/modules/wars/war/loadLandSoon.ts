import { GameConst } from '#core/constants/GameConst';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { preloadMap } from '#world/preloadMap';

/** The pictures of the screen itself are loaded first. */
const aheadMs = 500;

/** Loads the map of the national war, for screens from which players go there. */
export function loadLandSoon({ timer }: BaseDialog): void {
  timer.once(aheadMs, null, preloadMap, [GameConst.MATCH_TYPE_WAR]);
}
