import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GameUtil } from '#core/GameUtil';

/** Follows a link out of the hub, or of a dialog like it, which closes if the way is open. */
export function leaveHub(link: string): void {
  const { CLOSE_TIME_ACT_DIALOG } = ModuleCommand;
  const [system = 0, child = 0] = numberList(link);
  // An open hub doesn't open another page: for a way that leads back into it, it has to end first.
  const isWithin = system === PanelEventConstants.LIMIT_TIME_ACT && GameUtil.isSysOpen(system, child, false);
  if (isWithin) DispatchManager.dispatchEvent(CLOSE_TIME_ACT_DIALOG);
  GameUtil.gotoSystemPanel(link, isWithin ? null : CLOSE_TIME_ACT_DIALOG);
}
