/*
 * Carries the server's messages about the activity into WarUpActDataCenter and tells the views by
 * events. The full message sets reward_id, end_time and passes a whole list of entries, the update
 * passes a single one. In both cases the data is stored before the event goes out, so that
 * listeners read the new state.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { WarUpActDataCenter } from './WarUpActDataCenter.ts';

/**
 * The import sits in a function, so loading this controller doesn't load the dialog and its views.
 */
const { WarUpActDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the activity of growing the player's first two teams, as the server tells it. */
export class WarUpActController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(WarUpActDialog, ModuleCommand.OPEN_WAR_UP_ACT_DIALOG);
    askWhileRunning(this, ActBigType.WAR_UP_ACT);
    keepCounted(this, () => WarUpActDataCenter.instance.updateRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.LINEUP_UP_ACT_INFO, ({ rewards_id, end_time, list }) => {
      const { instance: activity } = WarUpActDataCenter;
      // The message's rewards_id is kept as reward_id, by which getMiscCfg finds the row with the
      // shop and the ranking list.
      Object.assign(activity, { reward_id: rewards_id, end_time });
      activity.updateInfoList(list, true);
      this.dispatchEvent(ModuleCommand.UPDATE_WAR_UP_ACT_VIEW);
    });
    this.addSocketListener(SocketCommand.LINEUP_UP_ACT_UPDATE, ({ info }) => {
      WarUpActDataCenter.instance.updateInfoList([info]);
      this.dispatchEvent(ModuleCommand.UPDATE_WAR_UP_ACT_INFO);
    });
  }
}
