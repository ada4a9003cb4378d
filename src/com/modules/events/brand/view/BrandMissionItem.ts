import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import { BrandDataCenter } from '../BrandDataCenter.ts';

/** A mission that brings cards. */
export class BrandMissionItem extends DailyMissionItem {
  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    return ConfigManager.cfg_gather_activity_missionCache.get(id);
  }

  protected override fetch(mission: number): void {
    BrandDataCenter.instance.m_simp_mission_fetch_tos(mission);
  }

  /** Leads to where the mission is done. Both dialogs of the activity close if the way is open. */
  protected override go(link: string): void {
    const { COLSE_BRAND_MISSION_DIALOG, COLSE_BRAND_DIALOG } = ModuleCommand;
    if (SystemAccess.gotoSystemPanel(link, COLSE_BRAND_MISSION_DIALOG)) this.dispatchEvent(COLSE_BRAND_DIALOG);
  }
}
