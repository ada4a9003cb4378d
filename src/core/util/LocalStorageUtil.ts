import { storage } from '#engine/io/Storage';
import { roleState } from '../roleState.ts';
import { DateUtil } from './DateUtil.ts';

/**
 * Small settings that stay on the device. They belong to the device itself, to a role on it, or to a role's present day:
 * those are forgotten at midnight.
 */
export class LocalStorageUtil {
  // ---- Of the device ----

  static CheckLocalStorage(key: string): boolean {
    return storage.getItem(key) === 'true';
  }

  static SetLocalStorage(key: string, isSet: boolean): void {
    storage.setItem(key, isSet);
  }

  static getNumber(key: string, fallback = 0): number {
    const text = storage.getItem(key);
    const number = Number(text);
    return text && Number.isFinite(number) ? number : fallback;
  }

  static setNumber(key: string, number: number): void {
    storage.setItem(key, number);
  }

  // ---- Of a role; with `day` above 0, of its present day ----

  static getUserKey(key: string, day = 0): string {
    const ofRole = `${key}_${roleState.myRoleID}`;
    return day > 0 ? `${ofRole}_${DateUtil.getDateStartTime()}` : ofRole;
  }

  static getUserVal(key: string, day = 0): string | null {
    return storage.getItem(LocalStorageUtil.getUserKey(key, day));
  }

  /** Stores a value; without one, the setting counts as not set. */
  static setUserLocalStorage(key: string, value?: string | number | boolean | null, day = 0): void {
    storage.setItem(LocalStorageUtil.getUserKey(key, day), value);
  }

  static CheckUserLocalStorage(key: string, day = 0): boolean {
    return !['', 'null', 'false'].includes(LocalStorageUtil.getUserVal(key, day) ?? '');
  }
}
