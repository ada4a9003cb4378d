import { DateUtil } from '#core/util/DateUtil';
import { SettingDataCenter } from './SettingDataCenter.ts';

/** Prompts that come once a day at most: their settings hold the midnight that began the day when they came last. */
export class TodayTipSetting {
  /** Whether the prompt may come today. */
  static checkTodayTip(key: string): boolean {
    return Number(SettingDataCenter.instance.getVal(key)) !== DateUtil.getDateStartTime();
  }

  /** Keeps the prompt away until tomorrow, or lets it come again today. */
  static setTodayTip(key: string, isTip = false): void {
    const midnight = DateUtil.getDateStartTime();
    SettingDataCenter.instance.m_role_setting_tos(key, isTip ? midnight - 100 : midnight);
  }
}
