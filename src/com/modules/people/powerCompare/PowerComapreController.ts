import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';

const { PowerCompareDialog, PowerCompareSingleDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Compares the player with another one. Nothing of it is kept: the dialogs show what the server answers. */
export class PowerComapreController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(PowerCompareDialog, ModuleCommand.OPEN_POWER_COMPARE_DIALOG);
    this.registerDialog(PowerCompareSingleDialog, ModuleCommand.OPEN_POWER_COMPARE_SINGLE_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ROLE_COMPARE, (answer) => {
      this.dispatchEvent(ModuleCommand.REQUEST_ROLE_COMPARE, answer);
    });
  }
}
