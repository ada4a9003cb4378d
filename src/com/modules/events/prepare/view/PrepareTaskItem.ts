/*
 * Adapts the daily mission cell to the missions of the prepare activity. Text and rewards come
 * from one config table by mission id, a claim goes out through PrepareDataCenter under the
 * PREPARE_TASK type, and the way to a mission leads through leaveHub.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import { leaveHub } from '../../timeActivity/leaveHub.ts';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';

export class PrepareTaskItem extends DailyMissionItem {
  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    return ConfigManager.cfg_arms_act_missionCache.get(id);
  }

  protected override rewardsOf({ id }: p_simp_mission): GoodsVO[] {
    const row = ConfigManager.cfg_arms_act_missionCache.get(id);
    // A mission the table does not know shows no rewards.
    return row ? GoodsVO.parseRewards(row) : [];
  }

  protected override fetch(mission: number): void {
    PrepareDataCenter.instance.m_armament_activity_fetch_tos(ActSubType.PREPARE_TASK, mission);
  }

  protected override go(link: string): void {
    leaveHub(link);
  }
}
