/*
 * Connects the rewards for sharing and following with the rest of the game. Commands open the
 * dialogs or are handed to the platform through `hooks.platform`, and a request for the state may
 * ask the server for the share data. Its answers are stored in `WxShareDataCenter` before an event
 * is raised, so that listeners find the new data there.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { lateDialogs } from '#core/lateDialogs';
import { host } from '#engine/platform/host';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WxShareDataCenter } from './WxShareDataCenter.ts';

/**
 * The dialogs come by a dynamic import, so this controller can register them without importing
 * their code itself.
 */
const { SdkFocusRewardDialog, WxShareAwyDialog, WxShareDayDialog, WxShareDialog } = lateDialogs(
  () => import('./dialogs.ts'),
);

/** The rewards for inviting friends, and pages of the platform that only it can open. */
export class WxShareController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(WxShareAwyDialog, command.OPEN_WX_SHARE_AWY_DIALOG);
    this.registerDialog(WxShareDialog, command.OPEN_WX_SHARE_FIRST_DIALOG);
    this.registerDialog(WxShareDayDialog, command.OPEN_WX_SHARE_SECOND_DIALOG);
    this.registerDialog(SdkFocusRewardDialog, command.OPEN_SDK_FOCUS_REWARD_DIALOG);
    // The general command has no dialog of its own and leads to the one registered above.
    this.addEventListener(command.OPEN_WX_SHARE_DIALOG, this, () => {
      this.dispatchEvent(command.OPEN_WX_SHARE_AWY_DIALOG);
    });
    this.addEventListener(command.OPEN_SDK_FOCUS_DIALOG, this, this.follow);
    // In mini-games the rewards are asked for at the login. Elsewhere the dialog does so, and only then a new day asks
    // again.
    this.addEventListener(command.ASK_FOR_STATE, this, () => {
      const share = WxShareDataCenter.instance;
      if (host.isMiniGame || share.info) share.m_share_info_tos();
    });
    keepCounted(this, () => WxShareDataCenter.instance.CheckRedpoint());
    this.addEventListener(command.OPEN_SDK_SVIP_DIALOG, this, () => hooks.platform.call('openSvipDialog'));
    this.addEventListener(command.OPEN_SDK_KEFU_DIALOG, this, () => hooks.platform.call('openKefuDialog'));
    this.addEventListener(command.OPEN_SDK_SUBSCRIBE_MSG_DIALOG, this, () => hooks.platform.call('openSubstribeMsg'));
  }

  /**
   * Opens the reward for following the game's account. Players who don't follow it yet are sent to the platform's page
   * for that.
   */
  private follow(): void {
    // Only a plain `true` counts as following. Any other result, such as `undefined`, does not
    // open the reward, except in debug mode.
    const isFollowing = hooks.platform.call('openFocusDialog') === true;
    if (isFollowing || GlobalConfig.IsDebug) this.dispatchEvent(ModuleCommand.OPEN_SDK_FOCUS_REWARD_DIALOG);
  }

  protected override initNetListeners(): void {
    // Once the reward is given, the platform is told, the dialog closes, and the list of icons is
    // set anew.
    this.addSocketListener(SocketCommand.SYS_CONCERN_INFO, () => {
      hooks.platform.onFocusRewarded();
      this.dispatchEvent(ModuleCommand.CLOSE_SDK_FOCUS_REWARD_DIALOG);
      this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
    });
    this.addSocketListener(SocketCommand.SHARE_SINGLE_INFO, (info) => {
      WxShareDataCenter.instance.singleInfo = info;
      this.dispatchEvent(ModuleCommand.UPDATE_SHARE_SINGLE_INFO);
    });
    // Raises the same event as the answer above, so listeners can't tell from it which of the two
    // records has changed.
    this.addSocketListener(SocketCommand.SHARE_INFO, (info) => {
      WxShareDataCenter.instance.info = info;
      this.dispatchEvent(ModuleCommand.UPDATE_SHARE_SINGLE_INFO);
    });
    this.addSocketListener(SocketCommand.SHARE_FETCH, ({ type, reward_list }) => {
      // The same answer serves for invitations and for taken rewards, and only `type` decides
      // which message fits.
      TipsUtil.showTips(type === WxShareDataCenter.SHARE_CALL ? '邀请成功' : '领取成功');
      WxShareDataCenter.instance.setRewards(type, reward_list);
      this.dispatchEvent(ModuleCommand.UPDATE_SHARE_SINGLE_INFO);
    });
  }
}
