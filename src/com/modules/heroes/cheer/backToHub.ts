import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';

/** From each of the companions' systems the way back leads to all of them, as soon as the hub is open. */
export function backToHub(): void {
  if (SystemAccess.isOpen(PanelEventConstants.CHEER)) DispatchManager.dispatchEvent(ModuleCommand.OPEN_CHEER_DIALOG);
}
