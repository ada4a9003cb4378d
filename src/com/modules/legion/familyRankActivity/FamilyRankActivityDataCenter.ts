import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { forget, perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyRankActivityMissionVo } from './FamilyRankActivityMissionVo.ts';
import {
  m_family_buildup_fetch_tos,
  type m_family_buildup_info_toc,
  m_family_buildup_info_tos,
} from './familyRankActivityMessages.ts';

/** The race of the legions: what members do for the place of theirs. */
export class FamilyRankActivityDataCenter {
  // How far a mission is.
  static readonly STATE_NORMAL = 0;
  static readonly STATE_REWARD = 1;
  static readonly STATE_COMPLETE = 2;

  static readonly news = [ModuleCommand.UPDATE_FAMILY_RANK_ACTIVITY, ModuleCommand.ON_QUIT_FAMILY];

  static get instance(): FamilyRankActivityDataCenter {
    return perRole(FamilyRankActivityDataCenter);
  }

  /** Forgets the race of the former legion. */
  static reset(): void {
    forget(FamilyRankActivityDataCenter);
  }

  info: m_family_buildup_info_toc | null = null;
  missionList: readonly FamilyRankActivityMissionVo[] = [];

  readonly m_family_buildup_info_tos = request(m_family_buildup_info_tos);
  readonly m_family_buildup_fetch_tos = request(m_family_buildup_fetch_tos, 'mission_id');

  setTrialInfo(info: m_family_buildup_info_toc): void {
    this.info = info;
    this.readMissions();
  }

  UpdateMissionList(records: readonly p_simp_mission[]): void {
    if (!this.info) return;
    const missions = new Map([...this.info.mission_list, ...records].map((mission) => [mission.id, mission]));
    this.info.mission_list = [...missions.values()];
    this.readMissions();
  }

  private readMissions(): void {
    this.missionList = this.info!.mission_list.map((mission) => new FamilyRankActivityMissionVo(mission));
  }

  get isRunning(): boolean {
    return this.info?.is_open === 1 && roleState.serverTimeSeconds < this.info.end_time;
  }

  /** Whether the race has to be reachable: while it runs, and after that as long as a reward waits. */
  get isOfUse(): boolean {
    return this.isRunning || this.hasReward;
  }

  /** When the icon's countdown ends, in server seconds; 0 for no countdown, if only rewards are left. */
  get iconEndTime(): number {
    return this.isOfUse && !this.isRunning ? 0 : (this.info?.end_time ?? 0);
  }

  private get hasReward(): boolean {
    return this.missionList.some(({ status }) => status === FamilyRankActivityDataCenter.STATE_REWARD);
  }

  /** Marks a reward that waits; returns whether there is one. */
  GetIsShowRed(): boolean {
    const { hasReward } = this;
    RedPointMgr.ins.SetRedData(PanelEventConstants.FAMILY_RANK_ACTIVITY, 0, hasReward);
    return hasReward;
  }

  GetIsShowRedByType(type: number): boolean {
    return this.GetMissionListByType(type).some(({ status }) => status === FamilyRankActivityDataCenter.STATE_REWARD);
  }

  /** The ids of the tabs, in the order of their texts. */
  GetMissionTab(): number[] {
    return [...new Set(this.missionList.flatMap(({ cfg }) => cfg?.type ?? []))].sort((one, other) =>
      String(one) < String(other) ? -1 : 1,
    );
  }

  /** Rewards that wait come first, those that were taken last. */
  GetMissionListByType(type: number): FamilyRankActivityMissionVo[] {
    const { STATE_NORMAL, STATE_REWARD, STATE_COMPLETE } = FamilyRankActivityDataCenter;
    const order = [STATE_REWARD, STATE_NORMAL, STATE_COMPLETE];
    const placeOf = ({ status }: FamilyRankActivityMissionVo) => order.indexOf(status);
    return this.missionList
      .filter(({ cfg }) => cfg?.type === type)
      .sort((one, other) => placeOf(one) - placeOf(other) || one.cfg!.id - other.cfg!.id);
  }
}
