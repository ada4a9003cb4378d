/*
 * Carries the server's messages about the online gifts into OnlineRewardDataCenter and announces
 * the change. Both handlers store the data before they dispatch UPDATE_ONLINE_REWARD_INFO, so that
 * listeners read the new state.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { MissionStatus } from '#modules/start/mission/missions';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { OnlineRewardDialog } from './dialog/OnlineRewardDialog.ts';
import { OnlineRewardDataCenter } from './OnlineRewardDataCenter.ts';

/** Keeps the gifts for staying in the game as the server tells them, and opens their dialog. */
export class OnlineRewardController extends BaseController {
  protected override initModuleListeners(): void {
    const { OPEN_ONLINE_REWARD_DIALOG } = ModuleCommand;
    this.registerDialog(OnlineRewardDialog, OPEN_ONLINE_REWARD_DIALOG);
    keepCounted(this, () => OnlineRewardDataCenter.instance.checkOnlineRewardRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ONLINE_REWARD_INFO, (info) => {
      // Overwrites the two fields on the existing instance, so the whole list is replaced and not
      // merged with the former one.
      Object.assign(OnlineRewardDataCenter.instance, { next_time: info.next_time, reward_list: info.reward_list });
      this.dispatchEvent(ModuleCommand.UPDATE_ONLINE_REWARD_INFO);
    });
    this.addSocketListener(SocketCommand.ONLINE_REWARD_FETCH, ({ reward_id }) => {
      // Marks the one gift as taken, which makes getCurShowRewardID move on to the next. An id
      // that isn't in the list changes nothing, and next_time stays until the next info message.
      OnlineRewardDataCenter.instance.setRewardStateById(reward_id, MissionStatus.Taken);
      this.dispatchEvent(ModuleCommand.UPDATE_ONLINE_REWARD_INFO);
    });
  }
}
