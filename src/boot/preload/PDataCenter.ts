import { loginHandOver } from '#core/host/loginHandOver';
import { storage } from '#engine/io/Storage';
import type { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import type { DataCenter } from '#modules/start/login/DataCenter';
import type { LoginRecord } from '#modules/start/login/LoginRecord';
import { lastLoginKey, lastNoticeKey } from '#modules/start/login/loginStorage';
import type { TipsUtil } from '#ui/tips/TipsUtil';

/** What the main script publishes on the page, each as soon as it exists. */
interface Published {
  BundleDataCenter?: typeof DataCenter;
  BundleRechargeDataCenter?: RechargeDataCenter;
  bundleTipsUtil?: typeof TipsUtil;
}

const page = globalThis as Published;

/** What the login screens know of the player, and the way from them and the platforms to the main script. */
export class PDataCenter {
  static loginaccount = '';
  static loginserverid = 0;
  static curLoginInfo: LoginRecord | null = null;
  /** The main script stands by. */
  static isBundleCanStartGame = false;

  static get lastLoginInfo(): LoginRecord | null {
    return storage.getJSON(lastLoginKey) as LoginRecord | null;
  }

  static set lastLoginInfo(value: LoginRecord | null) {
    storage.setJSON(lastLoginKey, value);
    PDataCenter.curLoginInfo = value;
  }

  static get lastNoticeInfo(): string {
    return String(storage.getJSON(lastNoticeKey) ?? '');
  }

  static set lastNoticeInfo(value: string) {
    storage.setJSON(lastNoticeKey, value);
  }

  static get age(): number {
    return loginHandOver().age;
  }

  static set age(value: number) {
    loginHandOver().age = value;
  }

  // ---- the main script ----

  /** The role state. */
  static getBundleDataCenter(): typeof DataCenter | null {
    return page.BundleDataCenter ?? null;
  }

  static getBundleRechargeDataCenter(): RechargeDataCenter | null {
    return page.BundleRechargeDataCenter ?? null;
  }

  static getBundleTipsUtil(): typeof TipsUtil | null {
    return page.bundleTipsUtil ?? null;
  }
}
