import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Dialog } from '#engine/ui/Dialog';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';

/**
 * For a screen before a fight that is won only once: it goes when the player's heroes have won that fight without being
 * watched. Its result waits as long as he reads, and meanwhile the screen would offer the same fight again.
 */
export function leaveOnceWon(screen: BaseDialog, matchType: number): void {
  screen.addEventListener(ModuleCommand.FIGHT_WON, screen, (won: number) => {
    if (won === matchType) screen.giveWay(Dialog.CLOSE);
  });
}
