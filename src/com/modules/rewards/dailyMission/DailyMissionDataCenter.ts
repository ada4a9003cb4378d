import { ConfigManager } from '#core/config/ConfigManager';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { ScoredMissions } from '#modules/start/mission/ScoredMissions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_daily_mission_gift_tos, m_daily_mission_info_tos } from './dailyMissionMessages.ts';

/**
 * The tabs of the mission dialog. These are also the sub ids of their red points, and the kinds in the news of
 * completed missions.
 */
export const MissionTab = { Daily: 0, Achievement: 1, Vip: 2 } as const;

/** The missions of the day, and the boxes that their score opens. */
export class DailyMissionDataCenter extends ScoredMissions {
  static readonly news = [ModuleCommand.UPDATE_DAILY_MISSION_LIST];

  static get instance(): DailyMissionDataCenter {
    return perRole(DailyMissionDataCenter);
  }

  protected readonly type = MissionConst.MISSION_TYPE_DAILY;

  protected rowOf(missionId: number) {
    return ConfigManager.cfg_daily_missionCache.get(missionId);
  }

  protected get scores(): number[] {
    return [...ConfigManager.cfg_daily_mission_giftCache.keys()];
  }

  protected publish(count: number): void {
    RedPointMgr.ins.SetRedData(PanelEventConstants.DAIL_MISSION, MissionTab.Daily, count);
  }

  protected onCompleted(mission: p_simp_mission): void {
    DispatchManager.dispatchEvent(ModuleCommand.ON_COMPLETE_MISSION_ITEM, [mission, MissionTab.Daily]);
  }

  readonly m_daily_mission_info_tos = request(m_daily_mission_info_tos);

  /** Opens the box of a score. */
  readonly m_daily_mission_gift_tos = request(m_daily_mission_gift_tos, 'score');
}
