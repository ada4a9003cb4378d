import { faults, reasonOf } from '#engine/core/faults';
import { host } from '#engine/platform/host';
import { RemoteLog } from './RemoteLog.ts';
import { SentryUtils } from './SentryUtils.ts';
import { withoutSecrets } from './secrets.ts';

const apology = '很抱歉，出错了，我们一定积极修复这个问题';
/** More would only keep the player from playing on. */
const maxDialogs = 5;

/** Where errors end that nobody has caught: in the log, in a report, and for the first ones in a dialog. */
export class ErrorManager {
  private static shown = 0;

  /** Listens beside the page's report client, which hears of the host's errors by itself. */
  static init(): void {
    ErrorManager.shown = 0;
    host.adapter.onUncaughtError(ErrorManager.onError);
    faults.report = (fault) => {
      console.error(fault);
      SentryUtils.sendError(fault);
      ErrorManager.onError(reasonOf(fault), fault instanceof Error ? fault : null);
    };
  }

  /** Some hosts tell of errors without their stack: those are only worth a line in the log. */
  private static onError(message: string, error: Error | null): void {
    const text = withoutSecrets(error ? `${message}\n${error.stack}` : message);
    RemoteLog.instance.error(`${apology}：\n${text}`);
    if (!error) return;
    SentryUtils.sendErrorMsgToNative(text);
    if (ErrorManager.shown++ < maxDialogs) showDialog(text);
  }
}

function showDialog(text: string): void {
  const { native } = host;
  if (native?.os === 'android') {
    const close = closeLater('createClass("k9.GameUtils").call("dissmissRebootAppDialogDelay")');
    native
      .createClass('m3.GameUtils')
      .call(
        'showRebootAppDialogDelay',
        1200,
        '提示',
        apology,
        '原谅你了',
        close,
        '提示',
        '刚才的出错很严重，需要重启游戏',
        '重启游戏',
      );
  } else if (native) {
    const texts = {
      var1: '1.2',
      var2: '提示',
      var3: apology,
      var4: '原谅你了',
      var5: '提示',
      var6: '刚才的出错很严重，需要重新打开游戏',
      var7: '退出游戏',
      var8: closeLater('createClass("MergelCommonFunc").call("closeMyAlertViewTimer")'),
    };
    native.createClass('MergelCommonFunc').call('showMyAlertView:', JSON.stringify(texts));
  } else if (text.includes('SecurityError:')) {
    // Pages that may not store or play anything: the game goes on without.
    console.log('ErrorManager ignore error =', text);
  } else {
    offerRestart(text);
  }
}

async function offerRestart(text: string): Promise<void> {
  if (await host.adapter.confirm(`${apology}\n点击确定刷新游戏\n${text}`)) host.adapter.restart();
}

/** A script that the app runs by itself when the player has closed its dialog. */
const closeLater = (call: string) => `setTimeout(function () { nativeRuntime.${call} }, 500)`;
