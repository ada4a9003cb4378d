import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GrowDialog } from './dialog/GrowDialog.ts';
import { GrowDataCenter } from './GrowDataCenter.ts';

/** Opens the hub of the fights against the computer, and closes it with the panel that was opened from it. */
export class GrowController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(GrowDialog, ModuleCommand.OPEN_GROW_DIALOG, { isModal: false });
    this.addEventListener(ModuleCommand.CLOSE_GROW_DIALOG, this, () => {
      GrowDataCenter.instance.currShowItemVO?.closePanel();
    });
  }
}
