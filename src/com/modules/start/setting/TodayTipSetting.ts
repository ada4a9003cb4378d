import { DateUtil } from '#core/util/DateUtil';
import { SettingDataCenter } from './SettingDataCenter.ts';

/** Prompts that come once a day at most: their settings hold the midnight that began the day when they came last. */
export class TodayTipSetting {
  /** Whether the prompt may come today. */
  static checkTodayTip(key: string): boolean {
    return Number(SettingDataCenter.instance.getVal(key)) !== DateUtil.getDateStartTime();
  }

  /** Keeps the prompt away until tomorrow. */
  static setTodayTip(key: string): void {
    SettingDataCenter.instance.m_role_setting_tos(key, DateUtil.getDateStartTime());
  }
}
