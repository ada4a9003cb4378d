import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { Button } from '#engine/ui/Button';
import type { BaseDialog } from '#ui/BaseDialog';
import { RedPointMgr } from '#ui/RedPointMgr';

const { HERO_ACT } = PanelEventConstants;

/** Keeps the dots on buttons that lead to parts of the activity, by the parts' sub ids. */
export function followDots(screen: BaseDialog, buttons: readonly (readonly [subId: number, button: Button])[]): void {
  const show = () => {
    for (const [subId, button] of buttons) {
      screen.SetRedPoint(button, RedPointMgr.ins.IsCheckRedPoint(HERO_ACT, subId), button.width - 24, 0);
    }
  };
  screen.addEventListener(ModuleCommand.RED_CHILD_CHANGE, screen, show);
  show();
}
