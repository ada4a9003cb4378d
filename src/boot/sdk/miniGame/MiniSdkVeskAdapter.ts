/*
 * Passes logins, payments and reports to a channel that verifies players itself, so doLoginVerify
 * is not used. The report of a login also starts the heartbeat, which comes back into
 * submitRoleInfo with its own type at each beat. Payments need only the signature from the payment
 * arguments and part ways by operating system.
 */
import type { PayArguments, PayInfo } from '#core/host/payInfo';
import { urls } from '#engine/io/urls';
import { host } from '#engine/platform/host';
import { PDataCenter } from '../../preload/PDataCenter.ts';
import { Heartbeat } from '../Heartbeat.ts';
import { channelObject, type OnUser } from '../SdkBaseAdapter.ts';
import { ESdkSubmitType, type ESdkSupportFunc } from '../sdkNames.ts';
import type { RoleReport } from '../sdkRecords.ts';
import { MiniSdkBaseAdapter } from './MiniSdkBaseAdapter.ts';

/** What the channel puts into the package. */
interface VeskSdk {
  login(onAnswer: (user: { code: number; unionid: string; openid: string }) => void): void;
  androidPay(signature: string | undefined, options: null): void;
  openCustomerServiceConversation(signature: string | undefined, conversation: object): void;
  reportPlayerInfo(player: object): void;
  heartBeatReportPlayerInfo(player: object): void;
}

const payOnIos =
  '即将跳转官方【客服会话】<br/>点击【右下角小程序】获取充值链接<br/>注:请适当娱乐,理性消费,未成年人谢绝充值!';

/** Payments on iOS go through a talk with the customer service, which sends a link. */
export class MiniSdkVeskAdapter extends MiniSdkBaseAdapter {
  /**
   * Each beat brings a fresh report of type HEART_BEAT, which does not start the timer again.
   */
  private readonly heartbeat = new Heartbeat((role) => this.submitRoleInfo(role));

  private get sdk(): VeskSdk | null {
    return channelObject<VeskSdk>();
  }

  override login(_kind: number, onUser: OnUser, onFail: (reason: unknown) => void): void {
    this.sdk?.login(({ code, unionid, openid }) => {
      // The unionid becomes the account, and the openid serves as the token too. Codes other than
      // 1 are failures.
      if (code === 1) onUser({ mUid: unionid, token: openid, openid });
      else onFail(`code ${code}`);
    });
  }

  override pay(_payInfo: PayInfo, { signature }: PayArguments): void {
    if (host.isIOS) {
      // The talk opens only from the dialog's callback; while the game's tips are not there yet,
      // nothing opens.
      PDataCenter.getBundleTipsUtil()?.showDialog(this, payOnIos, '提示', () => this.openService(signature));
    } else {
      this.sdk?.androidPay(signature, null);
    }
  }

  private openService(signature: string | undefined): void {
    this.sdk?.openCustomerServiceConversation(signature, {
      sessionFrom: '',
      showMessageCard: true,
      sendMessageTitle: '返回游戏',
      sendMessagePath: '',
      sendMessageImg: urls.format('res/ui/img_4.png'),
    });
  }

  override submitRoleInfo(role: RoleReport): void {
    const { server_id: serverId, role_id: roleId, role_name: roleName, vip_level: vip, role_level: level } = role;
    // Shared by both kinds of report. Level, power and balance go only with the heartbeat, under
    // custom; creations and level-ups are not passed on.
    const player = { serverId, roleId, roleName, vip };
    if (role.type === ESdkSubmitType.ROLE_LOGIN) {
      this.heartbeat.start();
      this.sdk?.reportPlayerInfo(player);
    } else if (role.type === ESdkSubmitType.HEART_BEAT) {
      const custom = { level, power: role.power, 元宝: role.userRoleBalance };
      this.sdk?.heartBeatReportPlayerInfo({ ...player, custom });
    }
  }

  override checkSdkSupportFunc(funcName: ESdkSupportFunc): boolean {
    // Through SdkBridge this hides the other icons that depend on a channel function.
    return funcName === 'openSubstribeMsg';
  }

  override callSdkFunc(funcName: ESdkSupportFunc): unknown {
    if (funcName === 'openSubstribeMsg') this.requestSubscribe();
    // The request runs on its own, so callers get null even for the supported function.
    return null;
  }
}
