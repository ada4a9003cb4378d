/*
 * Ties the guide's dialog to the event that opens it; the dialog's code comes by a dynamic import
 * through `lateDialogs`.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';

const { StrongDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Opens the ways to become stronger. */
export class StrongController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(StrongDialog, ModuleCommand.OPEN_STRONG_DIALOG);
  }
}
