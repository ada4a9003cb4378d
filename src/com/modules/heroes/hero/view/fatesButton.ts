/*
 * Binds a button to the fates: mark sets its red point from what RedPointMgr says about BUDDY, and
 * a press opens the dialog. Whether BUDDY is open is asked at the press, so unlocking it later
 * needs no new binding.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import type { Button } from '#engine/ui/Button';
import type { BaseView } from '#ui/dialogs/BaseView';
import { drawReading } from '#ui/dialogs/drawReading';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';

const { BUDDY } = PanelEventConstants;

/** Lets a button open the fates of heroes, and bear their red point. */
export function bindFates(view: BaseView, button: Button): void {
  const mark = () => view.SetRedPoint(button, RedPointMgr.ins.IsCheckRedPoint(BUDDY));
  drawReading(button, mark, mark);
  view.addOnClick(view, button, () => {
    if (SystemAccess.isSysOpen(BUDDY)) view.dispatchEvent(ModuleCommand.OPEN_BUDDY_DIALOG);
  });
}
