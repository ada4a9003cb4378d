import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';

/**
 * Opens the hub of the systems that make all heroes stronger, if the player has it already. Each of these systems calls
 * this as the player leaves it.
 */
export function backToHub(): void {
  if (SystemAccess.isOpen(PanelEventConstants.CHEER)) DispatchManager.dispatchEvent(ModuleCommand.OPEN_CHEER_DIALOG);
}
