/*
 * Fits the shared mission row to the hunt: texts come from the hunt's config, rewards are fetched
 * through its data centre, and links are followed by `leaveHub`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import { leaveHub } from '../../timeActivity/leaveHub.ts';
import { HuntActivityDataCenter } from '../HuntActivityDataCenter.ts';

export class HuntActivityMissionItem extends DailyMissionItem {
  /**
   * Gives undefined for a mission that the config doesn't have.
   */
  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    return ConfigManager.cfg_hunt_activity_missionCache.get(id);
  }

  protected override fetch(mission: number): void {
    HuntActivityDataCenter.instance.takeMission(mission);
  }

  protected override go(link: string): void {
    leaveHub(link);
  }
}
