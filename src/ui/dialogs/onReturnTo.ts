import { ModuleCommand } from '#core/constants/ModuleCommand';
import { BaseDialog } from './BaseDialog.ts';

/** Runs whenever a dialog lies on top again: what it shows may have been changed on the screens that lay over it. */
export function onReturnTo(dialog: BaseDialog, run: () => void): void {
  let wasOnTop = true;
  // Raised whenever a dialog comes or goes.
  dialog.addEventListener(ModuleCommand.UPDATE_TOP_LAYER_ITEM_SHOW, dialog, () => {
    const isOnTop = BaseDialog.getTopShowDialog() === dialog;
    const isBack = isOnTop && !wasOnTop;
    // Noted before `run`, which may open the next dialog.
    wasOnTop = isOnTop;
    if (isBack) run();
  });
}
