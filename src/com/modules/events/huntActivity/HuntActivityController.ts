/*
 * Ties the hunt's dialog, requests and red points to the events of the client and the messages of
 * the server. News from the server goes into the data centre, and an event without data then tells
 * listeners to read it there.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { HuntActivityDataCenter } from './HuntActivityDataCenter.ts';

const { HuntActivityDialog } = lateDialogs(() => import('./dialogs.ts'));

/** The hunt for treasures. */
export class HuntActivityController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    const closeEvent = command.CLOSE_TIME_ACT_DIALOG;
    this.registerDialog(HuntActivityDialog, command.OPEN_HUNT_ACTIVITY_DIALOG, { closeEvent });
    this.addEventListener(command.CLOSE_HUNT_ACTIVITY_DIALOG, this, () => this.closeDialog(HuntActivityDialog));
    // The data centre picks the request by tab: shop tabs ask for their shop, the others for the
    // activity's info.
    askWhileRunning(this, ActBigType.HUNT_ACT, (subType) => HuntActivityDataCenter.instance.askFor(subType));
    keepCounted(this, () => HuntActivityDataCenter.instance.checkRedPoints());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HUNT_ACTIVITY_INFO, (info) => {
      // Must come before the event, whose listeners would otherwise read the old info.
      HuntActivityDataCenter.instance.setInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_HUNT_ACTIVITY);
    });
    // Only shows what was won; the state of the boxes changes with the info message.
    this.addSocketListener(SocketCommand.HUNT_ACTIVITY_BOX_REWARD, ({ fetch_rewards }) => {
      TipsUtil.showRewardDialog(GoodsVO.GetPItemToVos(fetch_rewards));
    });
  }
}
