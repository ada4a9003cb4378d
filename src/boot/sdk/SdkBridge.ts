import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { hooks } from '#core/hooks';
import { Connection } from '#core/net/Connection';
import { iconHooks } from '#modules/start/icons/iconHooks';
import { DataCenter } from '#modules/start/login/DataCenter';
import { m_login_sdk_misc_tos } from '#modules/start/login/loginMessages';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SdkManager } from './SdkManager.ts';
import { ESdkSubmitType, type ESdkSupportFunc } from './sdkNames.ts';

/** What opens behind the icons that only some channels have. */
const functionOfIcon = new Map<number, ESdkSupportFunc>([
  [PanelEventConstants.SDK_SHARE, 'openInviteDialog'],
  [PanelEventConstants.SDK_SVIP, 'openSvipDialog'],
  [PanelEventConstants.SDK_KEFU, 'openKefuDialog'],
  [PanelEventConstants.SDK_FOCUS, 'openFocusDialog'],
  [PanelEventConstants.SDK_SUBSCRIBE_MSG, 'openSubstribeMsg'],
]);

/** Between the game and the platform that the client runs on. */
export class SdkBridge {
  /** The player has had the reward for following the official account. */
  static isFetchedSdkFocusRewards = false;

  /** Puts the platform in its place for all parts of the main script. */
  static connect(): void {
    hooks.platform = {
      finishPhpStat: () => SdkManager.instance.finishPhpStat(),
      logout: () => SdkManager.instance.logout(),
      reportRole: SdkBridge.reportRole,
      reportLevel: () => SdkManager.instance.sendRoleInfoByType(ESdkSubmitType.ROLE_LEVEL_UP),
      clientExt: SdkBridge.getClientExt,
      recharge: (payInfo, payArguments) => SdkManager.instance.recharge(payInfo, payArguments),
      call: (name) => SdkManager.instance.callSdkFunc(name),
      onFocusRewarded: () => {
        SdkBridge.isFetchedSdkFocusRewards = true;
      },
    };
    iconHooks.platform = {
      isSupported: SdkBridge.checkIsSupportSdkFunc,
      pictureOf: SdkBridge.getSdkCustomIconUrl,
      showsFocus: SdkBridge.checkIsShowFocusIcon,
    };
    // Payments of one channel ask the player, and their adapter may live in the preloader.
    Object.assign(globalThis, { bundleTipsUtil: TipsUtil });
  }

  private static reportRole(isNew: boolean): void {
    const { instance: platform } = SdkManager;
    if (isNew) {
      platform.sendRoleInfoByType(ESdkSubmitType.ROLE_CEREATE);
      SdkBridge.checkIsInvitedPlayer();
    }
    platform.sendRoleInfoByType(ESdkSubmitType.ROLE_LOGIN);
  }

  /** Icons that need nothing of the channel are always supported. */
  static checkIsSupportSdkFunc(iconId: number): boolean {
    const name = functionOfIcon.get(iconId);
    return name === undefined || SdkManager.instance.checkSdkSupportFunc(name);
  }

  static getSdkCustomIconUrl(iconId: number): string {
    if (iconId !== PanelEventConstants.SDK_SVIP) return '';
    return String(SdkManager.instance.callSdkFunc('getSvipIconUrl') ?? '');
  }

  static checkIsShowFocusIcon(): boolean {
    return DataCenter.user?.login.ext_1 === 1 && !SdkBridge.isFetchedSdkFocusRewards;
  }

  /** Tells the server who has invited the player. */
  static checkIsInvitedPlayer(): void {
    const invite_account_name = SdkManager.instance.callSdkFunc('getInvitePlayer');
    if (typeof invite_account_name !== 'string' || invite_account_name === '') return;
    Connection.instance.sendMessage(new m_login_sdk_misc_tos({ invite_account_name }));
  }

  /** What the game server has to know of the channel, by name. */
  static getClientExt(): ReadonlyMap<string, unknown> | null {
    return SdkManager.instance.callSdkFunc('getClientExt') as ReadonlyMap<string, unknown> | null;
  }
}
