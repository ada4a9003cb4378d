import type { PayInfo } from '#core/host/payInfo';
import type { NativeClass, NativeRuntime } from '#engine/platform/NativeRuntime';
import { type OnUser, SdkBaseAdapter } from './SdkBaseAdapter.ts';
import type { RoleReport } from './sdkRecords.ts';

/** What apps expect where there is nothing to tell. */
export const nothingToTell = { type: 'test' } as const;

/** An installed app that runs the client outside a browser. Its own classes do everything; they take JSON texts. */
export class NativeAdapter extends SdkBaseAdapter {
  private readonly native: NativeRuntime;
  private readonly sdk: NativeClass;
  private readonly isIos: boolean;

  constructor(native: NativeRuntime) {
    super();
    this.native = native;
    this.isIos = native.os === 'ios';
    this.sdk = native.createClass(this.isIos ? 'MergelSdkUtils' : 'm3.MergelSdkUtils');
  }

  private tell(method: string, content: object, onAnswer: (answer: string) => void = () => {}): void {
    this.sdk.callWithBack(onAnswer, this.isIos ? `${method}:` : method, JSON.stringify(content));
  }

  override login(kind: number, onUser: OnUser, onFail: (reason: unknown) => void): void {
    this.tell('login', { ...nothingToTell, loginType: kind }, (answer) => readUser(answer, onUser, onFail));
  }

  override logOut(): void {
    this.tell('logOut', nothingToTell);
  }

  /** Apps have a button of their own for it. */
  override switchAccount(): void {}

  override pay(payInfo: PayInfo): void {
    this.tell('recharge', payInfo);
  }

  override submitRoleInfo(role: RoleReport): void {
    this.tell('submitGameRoleInfo', role);
  }

  override finishPhpStat(): void {
    const method = 'savePhpStatUtil_finishStat';
    if (this.isIos) this.native.createClass('F8LuaObjectCBridg').call(method);
    else this.native.createClass('m3.PhpStatUtil').call(method, JSON.stringify({ is_finish: 'true' }));
  }
}

/** Reads an app's answer to the login. */
export function readUser(answer: string, onUser: OnUser, onFail: (reason: unknown) => void): void {
  let user: unknown;
  try {
    user = Object(JSON.parse(answer));
  } catch {
    // The text may hold the player's token: it is not repeated.
    onFail('The answer to the login is no JSON');
    return;
  }
  onUser(user as Parameters<OnUser>[0]);
}
