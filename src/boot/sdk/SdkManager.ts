import type { PayArguments, PayInfo } from '#core/host/payInfo';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { type RoleRecord, SentryUtils } from '#core/log/SentryUtils';
import { withoutSecretValues } from '#core/log/secrets';
import { faults } from '#engine/core/faults';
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
    this.ask((platform) => platform.init());
  }

  static get instance(): SdkManager {
    globalThis.SdkManagerIns ??= new SdkManager();
    return globalThis.SdkManagerIns;
  }

  /** Some lack a function that they should have, or fail in it: players get into the game and on in it all the same. */
  private ask<Answer>(call: (platform: SdkBaseAdapter) => Answer): Answer | null {
    try {
      return call(this.adapter);
    } catch (error) {
      faults.report(error);
      return null;
    }
  }

  /** Answers with the stage event `LOGIN_SUCCESS`; without an answer the player may press the button. */
  login(kind: number): void {
    const onFail = (reason: unknown) => ConsoleUtils.log('SdkManager login fail:', withoutSecretValues(reason));
    this.ask((platform) => platform.login(kind, raiseUser, onFail));
  }

  InitSetting(): void {
    this.ask((platform) => platform.initSetting(raiseUser));
  }

  logout(): void {
    this.ask((platform) => platform.logOut());
  }

  switchAccount(): void {
    // That host knows one account only.
    if (!host.isQQMiniGame) this.ask((platform) => platform.switchAccount());
  }

  recharge(payInfo: PayInfo, jsPayArgs: PayArguments): void {
    ConsoleUtils.log('充值数据', withoutSecretValues(payInfo));
    // That host has a payment of its own.
    if (!host.isQQMiniGame) this.ask((platform) => platform.pay(payInfo, jsPayArgs));
  }

  /** Tells the platform of the logged-in role; nothing before there is one. */
  sendRoleInfoByType(type: ESdkSubmitType): void {
    const role = roleReport(type);
    if (!role) return;
    SentryUtils.setSentryRoleInfo(role as RoleRecord);
    this.ask((platform) => platform.submitRoleInfo(role));
  }

  checkSdkSupportFunc(funcName: ESdkSupportFunc): boolean {
    return this.ask((platform) => platform.checkSdkSupportFunc(funcName)) ?? false;
  }

  callSdkFunc(funcName: ESdkSupportFunc): unknown {
    return this.ask((platform) => platform.callSdkFunc(funcName));
  }

  /** Whether the channel says yes; some write 1 for it. */
  saysYes(funcName: ESdkSupportFunc): boolean {
    const answer = this.callSdkFunc(funcName);
    return answer === true || answer === 1;
  }

  finishPhpStat(): void {
    this.ask((platform) => platform.finishPhpStat());
  }
}

function raiseUser(user: SdkUser): void {
  engine.stage.event(PModuleCommand.LOGIN_SUCCESS, user);
}
