/*
 * Adapts a mission row to the VIP missions: its text comes from their table, its reward is
 * requested from their data center, and its close event is that of their dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { VipMissionDataCenter } from '../../vipMission/VipMissionDataCenter.ts';
import { DailyMissionItem, type MissionText } from '../DailyMissionItem.ts';

/** A mission for VIPs. */
export class VipMissionItem extends DailyMissionItem {
  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    return ConfigManager.cfg_vip_daily_missionCache.get(id);
  }

  protected override fetch(missionId: number): void {
    VipMissionDataCenter.instance.m_simp_mission_fetch_tos(missionId);
  }

  protected override get closeEvent(): EventName {
    return ModuleCommand.CLOSE_VIP_MISSION_DIALOG;
  }

  /**
   * Gives the bare number, so a progress of 3 reads "3", with no target beside it.
   */
  protected override progressText(progress: number): string {
    return String(progress);
  }
}
