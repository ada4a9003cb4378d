import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { CornucopiaDataCenter } from './CornucopiaDataCenter.ts';

const { CornucopiaDialog, CornucopiaChooseDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the packs that players fill themselves, and the cauldron, as the server tells them. */
export class CornucopiaController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(CornucopiaDialog, ModuleCommand.OPEN_CORNUCOPIA_DIALOG);
    this.registerDialog(CornucopiaChooseDialog, ModuleCommand.OPEN_CORNUCOPIA_CHOOSE_DIALOG);
    // The icon goes at the end that the server told last: it is asked for anew when another round begins.
    askWhileRunning(this, ActBigType.CORNUCOPIA);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.OPTION_ACTIVITY_INFO, (info) => {
      CornucopiaDataCenter.instance.setInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_CORNUCAPIA_INFO);
    });
    this.addSocketListener(SocketCommand.OPTION_ACTIVITY_SHOP, ({ shop_info }) => {
      CornucopiaDataCenter.instance.updateMapInfo(shop_info);
      this.dispatchEvent(ModuleCommand.UPDATE_CORNUCAPIA_INFO);
    });
  }
}
