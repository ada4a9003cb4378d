/*
 * Supplies the shared logic of `ScoredMissions` with what is particular to VIP missions: the
 * configured rows, the scores of the boxes, and where counts and completions are reported. The
 * controller fills in the server's state, and `GiftType` selects the boxes from which `gifts` and
 * `scores` are derived at each access. Counts go to the red points and completions out as an
 * event, so this class needs no view.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { ScoredMissions } from '#modules/start/mission/ScoredMissions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MissionTab } from '../dailyMission/DailyMissionDataCenter.ts';
import { m_vip_daily_mission_gift_tos, m_vip_daily_mission_info_tos } from './vipMissionMessages.ts';

const { VIP_MISSION, DAIL_MISSION } = PanelEventConstants;

/** The daily missions for VIPs, which players have beside the usual ones. */
export class VipMissionDataCenter extends ScoredMissions {
  static readonly news = [ModuleCommand.UPDATE_VIP_MISSION_LIST];

  static get instance(): VipMissionDataCenter {
    return perRole(VipMissionDataCenter);
  }

  protected readonly type = MissionConst.MISSION_TYPE_VIP;
  /** Which boxes today has: a key of `cfg_vip_daily_mission_gift`. */
  GiftType = 1;

  /**
   * The player must have reached the VIP limit, which itself is enough, and the feature must be
   * open.
   */
  get isOpenVipMission2(): boolean {
    return roleState.vipLevel >= MiscConst.vip_daily_mission_limit && SystemAccess.isOpen(VIP_MISSION);
  }

  /** Today's boxes. */
  get gifts(): readonly ConfigManager.cfg_vip_daily_mission_gift[] {
    // A `GiftType` without configured boxes gives an empty list, and so no scores.
    return [...(ConfigManager.cfg_vip_daily_mission_giftCache.get(this.GiftType)?.values() ?? [])];
  }

  protected rowOf(missionId: number) {
    return ConfigManager.cfg_vip_daily_missionCache.get(missionId);
  }

  protected get scores(): number[] {
    return this.gifts.map(({ score }) => score);
  }

  protected publish(count: number): void {
    // While the feature is closed, 0 is published instead of the count, which clears both red
    // points: 3 waiting missions show nothing to a player below the VIP limit.
    const shown = this.isOpenVipMission2 ? count : 0;
    RedPointMgr.ins.SetRedData(VIP_MISSION, 0, shown);
    RedPointMgr.ins.SetRedData(DAIL_MISSION, MissionTab.Vip, shown);
  }

  protected onCompleted(mission: p_simp_mission): void {
    DispatchManager.dispatchEvent(ModuleCommand.ON_COMPLETE_VIP_MISSION_ITEM, [mission, MissionTab.Vip]);
  }

  readonly m_vip_daily_mission_info_tos = request(m_vip_daily_mission_info_tos);

  /** Opens the box of a score. */
  readonly m_vip_daily_mission_gift_tos = request(m_vip_daily_mission_gift_tos, 'score');
}
