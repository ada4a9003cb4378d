import { Connection } from '#core/net/Connection';
import { m_role_setting_tos } from '../role/roleMessages.ts';

/** Values that the server keeps for a role under keys of the client's choice. */
export class SettingDataCenter {
  static readonly instance = new SettingDataCenter();

  private readonly settings = new Map<string, string>();

  getVal(key: string): string {
    return this.settings.get(key) ?? '0';
  }

  /** Whether the value is anything but "0"; a missing one counts as the default. */
  isSelect(key: string, defaultVal: boolean): boolean {
    const value = this.settings.get(key);
    return value === undefined ? defaultVal : value !== '0';
  }

  /** Keeps a value on this side only. */
  updateSetting(key: string, val: string | number): void {
    this.settings.set(key, String(val));
  }

  /** The value holds when the server has answered. */
  m_role_setting_tos(key: string, val: number): void {
    Connection.instance.sendMessage(new m_role_setting_tos({ key, val }));
  }
}
