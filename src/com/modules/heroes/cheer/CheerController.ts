import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CheerDialog } from './dialog/CheerDialog.ts';

/** Opens the hub of what makes all heroes stronger. */
export class CheerController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(CheerDialog, ModuleCommand.OPEN_CHEER_DIALOG);
  }
}
