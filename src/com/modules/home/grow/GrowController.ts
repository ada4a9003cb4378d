import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GrowDialog } from './dialog/GrowDialog.ts';

/** Opens the hub of the fights against the computer. */
export class GrowController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(GrowDialog, ModuleCommand.OPEN_GROW_DIALOG, { isModal: false });
  }
}
