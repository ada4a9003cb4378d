/*
 * Keeps the data center of the preparation event in step with the server and opens the event's
 * dialogs by command. Sign-in, altar, missions and lottery each arrive in a message of their own,
 * yet they all end in the same update event, so a listener can't tell from it which part has
 * changed. The data is stored before the event goes out, and listeners may read it at once.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { PrepareDataCenter } from './PrepareDataCenter.ts';
import type { m_armament_activity_fetch_toc } from './prepareMessages.ts';

const {
  PrepareDialog,
  PrepareFeteGlobalDialog,
  PrepareFeteUseDialog,
  PrepareLotterySelectDialog,
  PrepareSelfRewardDialog,
  PrepareSignTipDialog,
} = lateDialogs(() => import('./dialogs.ts'));

/** The preparation for war. */
export class PrepareController extends BaseController {
  protected override initModuleListeners(): void {
    const closeEvent = ModuleCommand.CLOSE_TIME_ACT_DIALOG;
    this.registerDialog(PrepareDialog, ModuleCommand.OPEN_PREPARE_DIALOG, { closeEvent });
    this.addEventListener(ModuleCommand.CLOSE_PREPARE_DIALOG, this, () => this.closeDialog(PrepareDialog));
    this.registerDialog(PrepareSignTipDialog, ModuleCommand.OPEN_PREPARE_SIGN_TIP_DIALOG);
    this.registerDialog(PrepareFeteGlobalDialog, ModuleCommand.OPEN_PREPARE_FETE_GLOBAL_DIALOG);
    this.registerDialog(PrepareFeteUseDialog, ModuleCommand.OPEN_PREPARE_FETE_USE_DIALOG);
    this.registerDialog(PrepareSelfRewardDialog, ModuleCommand.OPEN_PREPARE_SELF_REWARD_DIALOG);
    this.registerDialog(PrepareLotterySelectDialog, ModuleCommand.OPEN_PREPARE_LOTTERY_SELECT_DIALOG);
    askWhileRunning(this, ActBigType.PREPARE);
    keepCounted(this, () => PrepareDataCenter.instance.checkMissionRedPoints());
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, () => PrepareDataCenter.instance.isPrePareLoginRed());
    // Runs at each activity list that comes while the event is closed, not just at the moment it
    // ends, so `onEnded` has to bear repeated calls.
    this.addEventListener(ModuleCommand.UPDATE_ACTIVITY_LIST, this, () => {
      if (!PrepareDataCenter.instance.isOpen) PrepareDataCenter.instance.onEnded();
    });
  }

  protected override initNetListeners(): void {
    // Merges only the fields that are given, so news of the missions leaves altar and lottery
    // untouched. An `end_time` of 0 changes nothing, while a positive one replaces the common end.
    const tell = (end_time: number, news: Partial<PrepareDataCenter>) => {
      Object.assign(PrepareDataCenter.instance, news);
      // News without an end leave the known one as it is.
      if (end_time > 0) PrepareDataCenter.instance.end_time = end_time;
      this.dispatchEvent(ModuleCommand.UPDATE_PREPARE_SGIN_INFO);
    };
    this.addSocketListener(SocketCommand.ARMAMENT_ACTIVITY_SIGN, ({ status, end_time, rewards }) => {
      tell(end_time, { is_sign: status !== 0, sign_rewards: rewards });
    });
    // The whole message is kept as the altar, and the score listener below writes into that same
    // object later.
    this.addSocketListener(SocketCommand.ARMAMENT_ACTIVITY_SACRIFICE, (altar) => tell(altar.end_time, { altar }));
    this.addSocketListener(SocketCommand.ARMAMENT_ACTIVITY_MISSION, ({ end_time, mission }) => {
      tell(end_time, { mission_list: mission });
    });
    this.addSocketListener(SocketCommand.ARMAMENT_ACTIVITY_LOTTERY, (lottery) => tell(lottery.end_time, { lottery }));
    this.addSocketListener(SocketCommand.ARMAMENT_ACTIVITY_SACRIFICE_SCORE, ({ global_score, global_status }) => {
      // Before the first altar message there is nothing to update: the scores go into a throwaway
      // object and are dropped, though the event still goes out.
      Object.assign(PrepareDataCenter.instance.altar ?? {}, { global_score, global_status });
      this.dispatchEvent(ModuleCommand.UPDATE_PREPARE_SGIN_INFO);
    });
    this.addSocketListener(SocketCommand.ARMAMENT_ACTIVITY_FETCH, this.onFetched);
  }

  /**
   * Sign-in and lottery rewards are treated specially; for other types only the update event
   * follows.
   */
  private onFetched({ type, gains }: m_armament_activity_fetch_toc): void {
    if (type === ActSubType.PREPARE_SGIN) {
      // The gains replace the stored rewards before the dialog's command goes out, so that they
      // are in place when it opens. The tip is opened only if `isSignWatched` holds, but the
      // sign-in is recorded either way.
      Object.assign(PrepareDataCenter.instance, { is_sign: true, sign_rewards: gains });
      if (PrepareDataCenter.instance.isSignWatched) this.dispatchEvent(ModuleCommand.OPEN_PREPARE_SIGN_TIP_DIALOG);
    }
    if (type === ActSubType.PREPARE_LOTTERY) TipsUtil.showRewardEffDialog(GoodsVO.GetPItemToVos(gains));
    this.dispatchEvent(ModuleCommand.UPDATE_PREPARE_SGIN_INFO);
  }
}
