import { setting } from '#core/host/BootShell';
import type { PayArguments, PayInfo } from '#core/host/payInfo';
import { guarded } from '#engine/core/faults';
import { confirmPayment } from '../confirmPayment.ts';
import type { OnUser } from '../SdkBaseAdapter.ts';
import { MiniSdkBaseAdapter } from './MiniSdkBaseAdapter.ts';
import { type WeChatProfile, weChat } from './weChat.ts';

/** Who the login service says the player is. */
interface WeChatUser {
  openid: string;
  unionid: string;
}

/** Logs in and pays through the mini-game host itself. */
export class MiniSdkWeixinAdapter extends MiniSdkBaseAdapter {
  /** Known from the login on. */
  protected wxUser: WeChatUser = { openid: '', unionid: '' };

  override login(_kind: number, onUser: OnUser, onFail: (reason: unknown) => void): void {
    this.loginToWeChat(() => onUser({ mUid: this.wxUser.unionid, openid: this.wxUser.openid }), onFail);
  }

  protected loginToWeChat(onDone: () => void, onFail: (reason: unknown) => void): void {
    const identify = ({ code }: { code: string }) =>
      this.doLoginVerify<WeChatUser>(
        { code },
        (user) => {
          // Refusals are answers, too: nobody may get in as the one without a name.
          if (!user.openid) {
            onFail('unknown player');
            return;
          }
          this.wxUser = user;
          onDone();
        },
        onFail,
      );
    weChat().login({ success: identify, fail: onFail });
  }

  /** Players who have allowed it once aren't asked again. */
  protected getProfile(onProfile: (profile: WeChatProfile) => void, fail: (reason: unknown) => void): void {
    const wx = weChat();
    const success = ({ userInfo }: { userInfo: WeChatProfile }) => onProfile(userInfo);
    wx.getSetting({
      success: ({ authSetting }) => {
        if (authSetting['scope.userInfo']) wx.getUserInfo({ lang: 'zh_CN', withCredentials: true, success, fail });
        else wx.getUserProfile({ desc: '用户登录', success, fail });
      },
      fail,
    });
  }

  /** Only orders for which the server wants the host's payment. */
  override pay(payInfo: PayInfo, jsPayArgs: PayArguments): void {
    if (jsPayArgs.popRecharge === 'yes') this.payToWeChat(payInfo, jsPayArgs, () => {});
  }

  protected payToWeChat(payInfo: PayInfo, jsPayArgs: PayArguments, onEnd: (isPaid: boolean) => void): void {
    const { isSandbox, offerId } = jsPayArgs;
    weChat().requestMidasPayment({
      env: isSandbox ? Number(isSandbox === '1') : Number(setting('wx_pay_env')),
      currencyType: 'CNY',
      mode: 'game',
      offerId: offerId || setting('wx_offer_id'),
      platform: 'android',
      zoneId: 1,
      buyQuantity: Math.round(payInfo.pay_money * payInfo.exchange_gol),
      success: () => {
        // Whoever has paid gets what he has bought, also when the channel can't be told.
        guarded(() => onEnd(true));
        confirmPayment(payInfo.cp_order_id);
      },
      fail: () => onEnd(false),
    });
  }
}
