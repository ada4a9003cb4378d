import { GlobalConfig } from '#core/GlobalConfig';
import { setting } from '#core/host/BootShell';
import { engine } from '#engine/Engine';
import { ask } from '#engine/io/http';
import { host } from '#engine/platform/host';
import { pairs } from '../../pairs.ts';
import { SdkBaseAdapter } from '../SdkBaseAdapter.ts';
import { weChat } from './weChat.ts';

const verifyTimeoutMs = 8000;
const updateAgainMs = 30_000;

/** What players see when somebody shares the game. */
export interface ShareData {
  imageUrl: string;
  description: string;
}

/** A mini-game without a channel, and what the channels' adapters have in common. */
export class MiniSdkBaseAdapter extends SdkBaseAdapter {
  override initSetting(): void {
    if (host.isWeixinMiniGame) this.checkWeiXinUpdate();
  }

  override logOut(): void {
    host.adapter.restart();
  }

  /** Asks the login service who the player with that token or code is. */
  protected doLoginVerify<Answer>(
    proof: { access_token: string } | { code: string },
    onAnswer: (answer: Answer) => void,
    onFail: (reason: unknown) => void,
  ): void {
    const { mlAppId, sdkName } = GlobalConfig;
    const [secret] = Object.values(proof) as [string];
    const query = pairs({ ml_app_id: mlAppId, ...proof, sign: mlAppId.length + secret.length });
    const address = `${setting('loginVerifyUrl')}${sdkName}/login/?${query}`;
    ask(address, { answer: 'json', timeoutMs: verifyTimeoutMs }, onAnswer, (reason) => {
      console.log('doLoginVerify error', reason);
      onFail(reason);
    });
  }

  /** Lets players share the game. The data are read anew each time somebody does. */
  protected checkWeiXinShare(shareData: () => ShareData): void {
    const wx = weChat();
    const query = 'a=1&b=2';
    wx.showShareMenu({ withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] });
    wx.onShareTimeline?.(() => ({ query, title: shareData().description }));
    wx.onShareAppMessage(() => {
      const { imageUrl, description: title } = shareData();
      return { title, imageUrl, query };
    });
  }

  /** Offers to start anew when the host has fetched a new version. */
  private checkWeiXinUpdate(): void {
    const wx = weChat();
    const update = wx.getUpdateManager?.();
    if (!update) return;
    update.onCheckForUpdate(({ hasUpdate }) => console.log('Update:', hasUpdate));
    update.onUpdateReady(() =>
      wx.showModal({
        title: '更新提示',
        content: '新版本已经准备好，是否重启应用？',
        success: ({ confirm }) => {
          if (confirm) update.applyUpdate();
        },
      }),
    );
    update.onUpdateFailed(() => {
      console.log('Update: failed');
      engine.timer.once(updateAgainMs, this, this.checkWeiXinUpdate);
    });
  }

  /** Asks whether the game may send the player messages. */
  protected requestSubscribe(): void {
    const tmplIds = setting('wx_subscribe_templates').split(',');
    weChat().requestSubscribeMessage({ tmplIds, success: () => console.log('已授权接收订阅消息') });
  }
}
