import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { Button } from '#engine/ui/Button';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';

/** Draws the dots on buttons that lead to parts of the activity, by the parts' sub ids. */
export function markParts(screen: BaseDialog, buttons: readonly (readonly [subId: number, button: Button])[]): void {
  for (const [subId, button] of buttons) {
    const isRed = RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.HERO_ACT, subId);
    screen.SetRedPoint(button, isRed, button.width - 24, 0);
  }
}
