import type { PayArguments, PayInfo } from '#core/host/payInfo';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { type RoleRecord, SentryUtils } from '#core/log/SentryUtils';
import { withoutSecretValues } from '#core/log/secrets';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { PModuleCommand } from '../preload/PModuleCommand.ts';
import { createAdapter } from './createAdapter.ts';
import type { SdkBaseAdapter, SdkUser } from './SdkBaseAdapter.ts';
import type { ESdkSubmitType, ESdkSupportFunc } from './sdkNames.ts';
import { roleReport } from './sdkRecords.ts';

declare global {
  var SdkManagerIns: SdkManager | undefined;
}

/**
 * The one way to the platform for everything else: logins, payments, reports, and what only some channels offer. Both
 * scripts of the client share the one that came first.
 */
export class SdkManager {
  /** The client asks by itself, or the player has pressed the button. */
  static readonly SDK_LOGIN_TYPE_LOGIN = 1;
  static readonly SDK_LOGIN_TYPE_MANUAL_LOGIN = 2;

  private readonly adapter: SdkBaseAdapter = createAdapter();

  private constructor() {
    this.adapter.init();
  }

  static get instance(): SdkManager {
    globalThis.SdkManagerIns ??= new SdkManager();
    return globalThis.SdkManagerIns;
  }

  /** Answers with the stage event `LOGIN_SUCCESS`; without an answer the player may press the button. */
  login(kind: number): void {
    this.adapter.login(kind, raiseUser, (reason) => {
      ConsoleUtils.log('SdkManager login fail:', withoutSecretValues(reason));
    });
  }

  InitSetting(): void {
    this.adapter.initSetting(raiseUser);
  }

  logout(): void {
    this.adapter.logOut();
  }

  switchAccount(): void {
    // That host knows one account only.
    if (!host.isQQMiniGame) this.adapter.switchAccount();
  }

  recharge(payInfo: PayInfo, jsPayArgs: PayArguments): void {
    ConsoleUtils.log('充值数据', withoutSecretValues(payInfo));
    // That host has a payment of its own.
    if (!host.isQQMiniGame) this.adapter.pay(payInfo, jsPayArgs);
  }

  /** Tells the platform of the logged-in role; nothing before there is one. */
  sendRoleInfoByType(type: ESdkSubmitType): void {
    const role = roleReport(type);
    if (!role) return;
    SentryUtils.setSentryRoleInfo(role as RoleRecord);
    this.adapter.submitRoleInfo(role);
  }

  checkSdkSupportFunc(funcName: ESdkSupportFunc): boolean {
    return this.adapter.checkSdkSupportFunc(funcName);
  }

  callSdkFunc(funcName: ESdkSupportFunc): unknown {
    return this.adapter.callSdkFunc(funcName);
  }

  /** Whether the channel says yes; some write 1 for it. */
  saysYes(funcName: ESdkSupportFunc): boolean {
    const answer = this.callSdkFunc(funcName);
    return answer === true || answer === 1;
  }

  finishPhpStat(): void {
    this.adapter.finishPhpStat();
  }
}

function raiseUser(user: SdkUser): void {
  engine.stage.event(PModuleCommand.LOGIN_SUCCESS, user);
}
