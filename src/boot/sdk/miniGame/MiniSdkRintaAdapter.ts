/*
 * Joins three parties: the WeChat host, the channel's servers and the channel's object in the
 * package. A login runs through the host's login and profile to loginToChannel, which keeps the
 * answer in channelLogin. The uid, the way of paying, the reports and the values for the game
 * server are later read from there, so they are meaningful only after a login. Each role report is
 * remembered as well, and pay sends the last one again before the order.
 */
import { setting } from '#core/host/BootShell';
import type { PayArguments, PayInfo } from '#core/host/payInfo';
import { hexMD5 } from '#core/util/md5';
import { guarded } from '#engine/core/faults';
import { ask } from '#engine/io/http';
import { pairs } from '../../pairs.ts';
import { channelObject, type OnUser } from '../SdkBaseAdapter.ts';
import { ESdkPayType, ESdkSubmitType, type ESdkSupportFunc } from '../sdkNames.ts';
import type { RoleReport } from '../sdkRecords.ts';
import type { ShareData } from './MiniSdkBaseAdapter.ts';
import { MiniSdkWeixinAdapter } from './MiniSdkWeixinAdapter.ts';
import type { WeChatProfile } from './weChat.ts';

/** What the channel puts into the package. */
interface RintaSdk {
  user_action_role(openid: string): void;
  user_action_login(openid: string): void;
  user_action_pay(openid: string, fen: number): void;
  pay_mini(...order: unknown[]): void;
  mpay_notify(...order: unknown[]): void;
}

interface ChannelLogin {
  /** None for whom the channel refuses. */
  result: { uid: string } | null;
  pay_type?: number;
}

/** The game server reads the way of paying under this name. */
const payTypeKey = 'sdk_pay_type';
const ipPath = '/cityjson?ie=utf-8';

/** The host knows the player, the channel signs the account in, and either of them takes the money. */
export class MiniSdkRintaAdapter extends MiniSdkWeixinAdapter {
  /**
   * Begins like a refusal: until the channel answers, uid is '' and payType is the channel's own
   * way.
   */
  private channelLogin: ChannelLogin = { result: null };
  /**
   * Stays empty until the lookup in init has answered; reports sent earlier carry an empty ip.
   */
  private ipAddress = '';
  private shareData: ShareData = { imageUrl: '', description: '' };
  private lastReport: RoleReport | null = null;

  /**
   * These settings are read while the adapter is built, so they must be there by then.
   */
  private readonly gameId = setting('rinta_game_id');
  private readonly channelId = setting('rinta_channel_id');
  private readonly apiServer = `https://${setting('rinta_api_host')}`;
  private readonly mainServer = `https://${setting('rinta_main_host')}`;

  private get sdk(): RintaSdk | null {
    return channelObject<RintaSdk>();
  }

  private get uid(): string {
    return this.channelLogin.result?.uid ?? '';
  }

  override init(): void {
    ask<string>(`https://${setting('ip_lookup_host')}${ipPath}`, {}, (script) => {
      this.ipAddress = readIpAddress(script);
    });
    const shareUrl = `${this.apiServer}/payment/getMiniGameShareInfo`;
    // Sharing is switched on only in this answer, so the menu does not appear before there is a
    // picture and a text.
    ask<{ img: string; desc: string }>(shareUrl, { answer: 'json' }, ({ img, desc }) => {
      this.shareData = { imageUrl: img, description: desc };
      this.checkWeiXinShare(() => this.shareData);
    });
  }

  // ---- login ----

  override login(_kind: number, onUser: OnUser, onFail: (reason: unknown) => void): void {
    // The order matters: loginToChannel sends the openid and unionid of wxUser, which belong to
    // the host's login.
    this.loginToWeChat(
      () => this.getProfile((profile) => this.loginToChannel(profile, onUser, onFail), onFail),
      onFail,
    );
  }

  private loginToChannel({ nickName, avatarUrl }: WeChatProfile, onUser: OnUser, onFail: (reason: unknown) => void) {
    const { openid, unionid } = this.wxUser;
    // The order of these names is part of the signature, as plain runs them together as they
    // stand: openid a and unionid b begin "openid=aunionid=b". Moving a line changes the digest.
    const values = {
      openid,
      unionid,
      game_id: this.gameId,
      channel_id: this.channelId,
      nickname: nickName ?? '',
      headimgurl: avatarUrl ?? '',
    };
    const body = pairs({ ...values, sign: hexMD5(plain(values)) });
    const onAnswer = (answer: ChannelLogin) => {
      // Stored before the check, so a refusal also clears the uid of an earlier login. The game
      // gets the openid as its token.
      this.channelLogin = answer;
      if (this.uid) onUser({ mUid: this.uid, token: openid, openid });
      else onFail('refused');
    };
    ask(`${this.mainServer}/user-api_wlogin`, { method: 'post', body, answer: 'json' }, onAnswer, onFail);
  }

  // ---- reports ----

  override submitRoleInfo(role: RoleReport): void {
    this.lastReport = role;
    const { openid } = this.wxUser;
    if (role.type === ESdkSubmitType.ROLE_CEREATE) this.sdk?.user_action_role(openid);
    if (role.type === ESdkSubmitType.ROLE_LOGIN) this.sdk?.user_action_login(openid);
    // Sent for each type of report, also for those without a user action above. The answer is
    // ignored.
    ask(`${this.apiServer}/roleinfo/role_add`, { method: 'post', body: this.reportOf(role) }, () => {});
  }

  private reportOf(role: RoleReport): string {
    const { gameId, uid } = this;
    // Only these four values are signed, in this order and partly under other names than in the
    // body: game_id here is gid there. The key follows directly, without a separator.
    const signed = plain({ game_id: gameId, role_id: role.role_id, sid: role.server_id, uid });
    return pairs({
      gid: gameId,
      uid,
      roleId: role.role_id,
      roleName: role.role_name,
      roleLevel: role.role_level,
      sid: role.server_id,
      sName: role.server_name,
      qid: this.channelId,
      vip: role.vip_level,
      yuanbao: role.userRoleBalance,
      sign: hexMD5(signed + setting('rinta_game_key')),
      ip: this.ipAddress,
    });
  }

  // ---- payment ----

  private get payType(): number {
    // A missing pay_type, or one other than 1, means the channel's own payment.
    return this.channelLogin.pay_type === 1 ? ESdkPayType.weixin : ESdkPayType.sdk;
  }

  override pay(payInfo: PayInfo, jsPayArgs: PayArguments): void {
    const { lastReport } = this;
    // Before the first report there is nothing to repeat, and the payment goes on without it.
    if (lastReport) guarded(() => this.submitRoleInfo(lastReport));
    // The way through WeChat also needs popRecharge to be 'yes'; with another value no payment is
    // begun here.
    if (this.payType === ESdkPayType.sdk) this.payToChannel(payInfo);
    else if (jsPayArgs.popRecharge === 'yes') {
      this.payToWeChat(payInfo, jsPayArgs, (isPaid) => this.notifyChannel(payInfo, isPaid));
    }
  }

  private payToChannel({ pay_money, server_id, server_name, ml_bill_no, goods_name }: PayInfo): void {
    const { uid, gameId, wxUser } = this;
    // Arguments count by position. The amount goes as it is, while notifyChannel converts it.
    this.sdk?.pay_mini(pay_money, uid, server_id, gameId, ml_bill_no, goods_name, server_name, wxUser.openid);
  }

  private notifyChannel(order: PayInfo, isPaid: boolean): void {
    const { server_id, server_name, role_name, role_id, ml_bill_no, goods_name } = order;
    // Rounded because the product may miss the whole number: 100 * 4.35 gives 434.99999999999994,
    // which becomes 435.
    const fen = Math.round(100 * order.pay_money);
    if (isPaid) this.sdk?.user_action_pay(this.wxUser.openid, fen);
    // The channel hears of failed payments too, by the last argument; user_action_pay above is for
    // paid ones only.
    this.sdk?.mpay_notify(
      ...[server_id, server_name, role_name, role_id, ml_bill_no, 'ext', goods_name, fen, 1],
      ...[this.gameId, this.channelId, this.uid, isPaid ? 'success' : 'fail'],
    );
  }

  /** What the game server has to know of the channel. */
  override callSdkFunc(funcName: ESdkSupportFunc): unknown {
    if (funcName !== 'getClientExt') return null;
    return new Map<string, unknown>([
      [payTypeKey, this.payType],
      ['rnuid', this.uid],
      ['openid', this.wxUser.openid],
    ]);
  }
}

/** What signatures are made over: names with their values, run together and as they are. */
function plain(values: Readonly<Record<string, unknown>>): string {
  // Entries come in the order in which the names were written, which the signatures rely on.
  return Object.entries(values)
    .map(([name, value]) => `${name}=${value}`)
    .join('');
}

/** The answer is a script that sets a variable to an object. */
function readIpAddress(script: string): string {
  try {
    // Cuts from the first brace to the last: in `var a = {"cip":"x"};` that is slice(8, 19).
    // Without braces it is slice(-1, 0), an empty text, which JSON.parse rejects, so the result is
    // ''.
    return JSON.parse(script.slice(script.indexOf('{'), script.lastIndexOf('}') + 1)).cip ?? '';
  } catch {
    return '';
  }
}
