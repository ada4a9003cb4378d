/*
 * Carries logins, payments and role reports between the game and a channel whose functions answer
 * with promises. A login takes the channel's token to the login service by the inherited
 * doLoginVerify, and the uid from there becomes the account. A payment first asks whether this
 * role may pay. Rejected promises are turned into null here, because the try in SdkManager does
 * not see what fails after an await.
 */
import type { PayInfo } from '#core/host/payInfo';
import { PDataCenter } from '../../preload/PDataCenter.ts';
import { channelObject, type OnUser } from '../SdkBaseAdapter.ts';
import { ESdkSubmitType } from '../sdkNames.ts';
import type { RoleReport } from '../sdkRecords.ts';
import { MiniSdkBaseAdapter } from './MiniSdkBaseAdapter.ts';

/** What the channel puts into the package. */
interface CavorelSdk {
  login(): Promise<{ code: number; data: { access_token: string } }>;
  isShowPay(role: { role_level: number }): Promise<{ data: { show: number } }>;
  pay(order: object): void;
  submitRoleInfo(role: object): Promise<{ code: number; msg: string }>;
}

/**
 * A report whose type has no entry, such as the heartbeat, is dropped by submitRoleInfo.
 */
const actions: Readonly<Record<number, string>> = {
  [ESdkSubmitType.ROLE_CEREATE]: 'roleCreate',
  [ESdkSubmitType.ROLE_LOGIN]: 'enterGame',
  [ESdkSubmitType.ROLE_LEVEL_UP]: 'roleLevelUp',
};

const succeeded = 200;
const none = '无';

/** This channel decides from which level on players may pay. */
export class MiniSdkCavorelAdapter extends MiniSdkBaseAdapter {
  /**
   * Looked up at each use and null without the channel's object, hence the optional calls below.
   */
  private get sdk(): CavorelSdk | null {
    return channelObject<CavorelSdk>();
  }

  override async login(_kind: number, onUser: OnUser, onFail: (reason: unknown) => void): Promise<void> {
    // A rejected login and a missing SDK both end without an answer, so the check below fails them
    // with "code undefined".
    const answer = await this.sdk?.login().catch(() => null);
    if (answer?.code !== succeeded) {
      onFail(`code ${answer?.code}`);
      return;
    }
    const { access_token: token } = answer.data;
    // The service may answer with null data or an empty uid: both count as refused. The token
    // handed on is still the channel's own.
    const onVerified = ({ data }: { data: { uid: string } | null }) => {
      if (data?.uid) onUser({ mUid: data.uid, token });
      else onFail('refused');
    };
    this.doLoginVerify({ access_token: token }, onVerified, onFail);
  }

  override async pay(payInfo: PayInfo): Promise<void> {
    const { role_id, role_name, role_level, server_id, server_name, pay_money, goods_name, ml_bill_no } = payInfo;
    // Asked anew for each payment, since the level may have risen. No answer shows the network
    // tip; an answer other than 1 shows that payments are closed.
    const answer = await this.sdk?.isShowPay({ role_level }).catch(() => null);
    if (answer?.data.show !== 1) {
      console.log('-充值入口已关闭-');
      PDataCenter.getBundleTipsUtil()?.showTips(answer ? '充值入口已关闭' : '网络不给力，请重试');
      return;
    }
    // The bill number goes along twice, as order number and as extra value. The amount is passed
    // on unconverted.
    const order = { amt: pay_money, goods_name, game_order_no: ml_bill_no, game_ext: ml_bill_no };
    this.sdk?.pay({ role_id, role_name, role_level, server_id, server_name, ...order });
  }

  override async submitRoleInfo(role: RoleReport): Promise<void> {
    const action = actions[role.type];
    if (!action) return;
    const answer = await this.sdk
      ?.submitRoleInfo({
        action,
        server_id: role.server_id,
        server_name: role.server_name,
        role_id: role.role_id,
        role_name: role.role_name,
        role_level: role.role_level,
        role_createtime: role.role_create_time,
        role_leveltime: role.level_up_time,
        role_gender: none,
        role_vip: role.vip_level,
        role_balance: role.userRoleBalance,
        role_fightvalue: role.power,
        role_profession: none,
        role_partyname: PDataCenter.getBundleDataCenter()?.myFamilyName ?? '',
        role_oldname: '',
      })
      .catch(() => null);
    console.log('Role report:', answer?.code, answer?.msg);
  }
}
