import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Dialog } from '#engine/ui/Dialog';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';

/**
 * Closes a screen that starts a fight which can only be won once, as soon as that fight is won without being watched. The
 * result may have to wait, and meanwhile the screen would offer the same fight again.
 */
export function leaveOnceWon(screen: BaseDialog, matchType: number): void {
  screen.addEventListener(ModuleCommand.FIGHT_WON, screen, (won: number) => {
    if (won === matchType) screen.giveWay(Dialog.CLOSE);
  });
}
