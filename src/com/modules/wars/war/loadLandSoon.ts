import { GameConst } from '#core/constants/GameConst';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { preloadMap } from '#world/preloadMap';

/** After what the screen itself shows. */
const aheadMs = 500;

/** From this screen players go to the land of the national war. */
export function loadLandSoon({ timer }: BaseDialog): void {
  timer.once(aheadMs, null, preloadMap, [GameConst.MATCH_TYPE_WAR]);
}
