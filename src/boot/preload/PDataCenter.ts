import { loginHandOver } from '#core/loginHandOver';
import { storage } from '#engine/io/Storage';
import type { LoginRecord } from '#modules/login/LoginRecord';
import { lastLoginKey, lastNoticeKey } from '#modules/login/loginStorage';

/** What the login screens know of the player. The main script gets it with the events that they raise. */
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
}
