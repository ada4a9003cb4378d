/*
 * Ties the command that opens the campaign map to GuajiWorldSceneDialog as a non-modal dialog,
 * whose class is taken from dialogs.ts through an import() callback.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';

const { GuajiWorldSceneDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Opens the maps of the world. */
export class WorldSceneController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(GuajiWorldSceneDialog, ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG, { isModal: false });
  }
}
