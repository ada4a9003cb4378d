import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { m_complaints_info_tos, m_role_setting_tos, m_role_setting2_tos, type p_str_kv } from './settingMessages.ts';
import { rememberSilence } from './silence.ts';

/** Values that the server keeps for a role under keys of the client's choice. Features share one set of keys. */
export class SettingDataCenter {
  static readonly TYPE_MUSIC = 'music';
  static readonly TYPE_SOUND_EFFECT = 'sound_effect';
  /** What the server knows of the client's host and channel. */
  static readonly TYPE_CLIENT_EXT = 'client_ext';

  static readonly news = [ModuleCommand.UPDATE_ROLE_SETTINGS];

  static get instance(): SettingDataCenter {
    return perRole(SettingDataCenter);
  }

  private readonly settingMap = new Map<string, string>();

  // ---- what is set ----

  getVal(key: string): string {
    return this.settingMap.get(key) ?? '0';
  }

  hasVal(key: string): boolean {
    return this.settingMap.has(key);
  }

  /** Whether the value is anything but "0"; a missing one counts as the default. */
  isSelect(key: string, defaultVal: boolean): boolean {
    const value = this.settingMap.get(key);
    return value === undefined ? defaultVal : value !== '0';
  }

  /** Keeps a value without telling the server. */
  updateSetting(key: string, val: string | number): void {
    this.settingMap.set(key, String(val));
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_ROLE_SETTINGS);
  }

  /** Takes what the server has stored. Sounds follow at once. */
  updateList(list: readonly Pick<p_str_kv, 'key' | 'val'>[]): void {
    for (const { key, val } of list) this.settingMap.set(key, val);
    GameSoundManager.instance.bgMusicMuted = !this.isSelect(SettingDataCenter.TYPE_MUSIC, true);
    GameSoundManager.instance.soundMuted = !this.isSelect(SettingDataCenter.TYPE_SOUND_EFFECT, true);
    rememberSilence();
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_ROLE_SETTINGS);
  }

  // ---- requests ----

  /** Stores a number on the server. The value holds when the server has answered. */
  readonly m_role_setting_tos = request(m_role_setting_tos, 'key', 'val');

  /** Stores a text in the same way. */
  m_role_setting2_tos(key: string, val: string | number): void {
    send(new m_role_setting2_tos({ key, val: String(val) }));
  }

  readonly m_complaints_info_tos = request(m_complaints_info_tos, 'title', 'content', 'qq_num');
}
