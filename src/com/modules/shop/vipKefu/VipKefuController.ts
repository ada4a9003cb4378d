/*
 * Loads the dialog's code on demand and passes the server's answers about the contact on to
 * `VipKefuDataCenter`.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { VipKefuDataCenter } from './VipKefuDataCenter.ts';

const { VipKefuDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the personal contact for players who have paid enough, and opens it. */
export class VipKefuController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(VipKefuDialog, ModuleCommand.OPEN_VIP_KEFU_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.VIP_KEFU_QQ, (info) => {
      // Stored before the event goes out, so that listeners reading the data centre find the new
      // answer and not the previous one.
      VipKefuDataCenter.instance.info = info;
      this.dispatchEvent(ModuleCommand.VIP_KEFU_UPDATE_INFO);
    });
  }
}
