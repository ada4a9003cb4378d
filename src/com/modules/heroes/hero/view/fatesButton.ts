import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import type { Button } from '#engine/ui/Button';
import type { BaseView } from '#ui/BaseView';
import { RedPointMgr } from '#ui/RedPointMgr';
import type { RedPointVo } from '#ui/RedPointVo';

const { BUDDY } = PanelEventConstants;

/** Lets a button open the fates of heroes, and bear their red point. */
export function bindFates(view: BaseView, button: Button): void {
  const show = (isRed: boolean) => view.SetRedPoint(button, isRed);
  show(RedPointMgr.ins.IsCheckRedPoint(BUDDY));
  view.addEventListener(`${ModuleCommand.RED_MENU_CHANGE}_${BUDDY}`, view, ({ isRedState }: RedPointVo) =>
    show(isRedState),
  );
  view.addOnClick(view, button, () => {
    if (SystemAccess.isSysOpen(BUDDY)) view.dispatchEvent(ModuleCommand.OPEN_BUDDY_DIALOG);
  });
}
