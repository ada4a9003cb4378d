import type { PayArguments, PayInfo } from '#core/host/payInfo';
import type { ESdkSupportFunc } from './sdkNames.ts';
import type { RoleReport } from './sdkRecords.ts';

/** Who the platform says the player is. Apps and mini-games name the account differently. */
export interface SdkUser {
  mUid?: string;
  unionUserId?: string;
  unionage?: number;
  openid?: string;
  token?: string;
}

export type OnUser = (user: SdkUser) => void;

/** The way to one platform or channel. By itself it can do nothing: each channel adds what it offers. */
export abstract class SdkBaseAdapter {
  /** Runs once, as early as the login dialog. */
  init(): void {}

  /** Signs the player in. `kind` tells whether the player has asked for it. */
  login(_kind: number, _onUser: OnUser, _onFail: (reason: unknown) => void): void {}

  /** The login dialog listens now, also for logins that the platform begins by itself. */
  initSetting(_onUser: OnUser): void {}

  logOut(): void {}

  /** Goes back to the login for another account. */
  switchAccount(): void {
    this.logOut();
  }

  pay(_payInfo: PayInfo, _jsPayArgs: PayArguments): void {}

  submitRoleInfo(_role: RoleReport): void {}

  checkSdkSupportFunc(_funcName: ESdkSupportFunc): boolean {
    return false;
  }

  callSdkFunc(_funcName: ESdkSupportFunc): unknown {
    return null;
  }

  /** The player has arrived in the game for the first time. */
  finishPhpStat(): void {}
}

/** What the channel has put on the page for its games; null without one. */
export function channelObject<Channel>(): Channel | null {
  return (globalThis.BootShell?.getSdkInstance() as Channel | null | undefined) ?? null;
}
