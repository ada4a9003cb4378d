import type { PayInfo } from '#core/host/payInfo';
import { host } from '#engine/platform/host';
import { nothingToTell, readUser } from './NativeAdapter.ts';
import { type OnUser, SdkBaseAdapter } from './SdkBaseAdapter.ts';
import type { RoleReport } from './sdkRecords.ts';

/** What an app for iOS gives the page that it shows. */
interface WebViewGlobals {
  webkit?: { messageHandlers?: Record<string, { postMessage(text: string): void } | undefined> };
  wkbridge?: { callback?: (call: string, answer: string) => void };
}

const page = globalThis as WebViewGlobals;

function post(handler: string, content: object): void {
  page.webkit?.messageHandlers?.[handler]?.postMessage(JSON.stringify(content));
}

/** An app for iOS whose web view shows the client. It is told by messages, and answers a login whenever it likes. */
export class WebViewAdapter extends SdkBaseAdapter {
  override initSetting(onUser: OnUser): void {
    if (!page.wkbridge) return;
    page.wkbridge.callback = (call, answer) => {
      if (call.startsWith('login')) readUser(answer, onUser, console.error);
    };
  }

  override login(): void {
    post('login', nothingToTell);
  }

  override logOut(): void {
    post('logout', nothingToTell);
    host.adapter.restart();
  }

  override pay(payInfo: PayInfo): void {
    post('recharge', payInfo);
  }

  override submitRoleInfo(role: RoleReport): void {
    post('sendMessageToPlatform', role);
  }
}
