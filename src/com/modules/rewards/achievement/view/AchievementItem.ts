/*
 * Makes the row of a daily mission show an achievement: the text comes from the achievement table,
 * undefined for an unknown id, and the reward is fetched through `AchievementDataCenter`.
 * `DailyMissionItem` does the rest.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { DailyMissionItem, type MissionText } from '../../dailyMission/DailyMissionItem.ts';
import { AchievementDataCenter } from '../AchievementDataCenter.ts';

/** One achievement of its chain. */
export class AchievementItem extends DailyMissionItem {
  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    return ConfigManager.cfg_achievementCache.get(id);
  }

  protected override fetch(missionId: number): void {
    AchievementDataCenter.instance.m_simp_mission_fetch_tos(missionId);
  }
}
