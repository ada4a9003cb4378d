/*
 * Takes the blessing info that the server sends into the data center and tells listeners about it.
 * It also ties the reward preview dialog to the command that opens it.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { BlessingDataCenter } from './BlessingDataCenter.ts';

const { LimitTimeBlessingPreviewRewardDialog } = lateDialogs(() => import('./dialogs.ts'));

/** The blessing of the limited-time activities. */
export class BlessingController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(LimitTimeBlessingPreviewRewardDialog, ModuleCommand.OPEN_BLESSING_PREVIEW_REWARD_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BLESSING_ACTIVITY_INFO, (info) => {
      // Stored before the event goes out, so that listeners read the new info.
      BlessingDataCenter.instance.info = info;
      this.dispatchEvent(ModuleCommand.UPDATA_BLESSING_INFO);
    });
  }
}
