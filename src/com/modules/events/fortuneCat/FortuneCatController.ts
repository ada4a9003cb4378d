/*
 * Registers the two cat dialogs and passes the server's messages on to FortuneCatDataCenter. Each
 * message is stored first and announced afterwards, so listeners read the new state. Requests
 * while the event runs and the red point are left to askWhileRunning and keepCounted.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { SystemAccess } from '#core/SystemAccess';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { FortuneCatDataCenter } from './FortuneCatDataCenter.ts';
import { showGain } from './showGain.ts';

const { FortuneCatDialog, FortuneCatLookDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the cat that gives back more gold than it takes, as the server tells it. */
export class FortuneCatController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(FortuneCatDialog, command.OPEN_FORTUNE_CAT_DIALOG);
    this.registerDialog(FortuneCatLookDialog, command.OPEN_FORTUNE_CAT_LOOK_DIALOG);
    askWhileRunning(this, ActBigType.FORTUNE_CAT);
    keepCounted(this, () => FortuneCatDataCenter.instance.checkRed());
    this.addEventListener(command.OPEN_TE_HUI_RETURN, this, () => {
      SystemAccess.gotoSystemPanelById(PanelEventConstants.TE_HUI_SHOP);
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.CAT_ACTIVITY_INFO, (info) => {
      const { instance: cat } = FortuneCatDataCenter;
      cat.setInfo(info);
      // An open dialog tells the gain with its digits, so it is shown here just when that dialog
      // is closed. The gain is the growth of `fetched_sum`: from 300 to 450 it is 150, and the
      // first info gives 0.
      if (!this.openedDialog(FortuneCatDialog)) showGain(cat.gain);
      this.dispatchEvent(ModuleCommand.CAT_ACTIVITY_INFO_TOC);
    });
    this.addSocketListener(SocketCommand.CAT_ACTIVITY_LOGS, ({ act_type, type, logs }) => {
      // `type` decides whether these logs replace the stored ones or are added to them.
      FortuneCatDataCenter.instance.setLogs(act_type, type, logs);
      this.dispatchEvent(ModuleCommand.CAT_ACTIVITY_LOGS_UPDATE);
    });
  }
}
