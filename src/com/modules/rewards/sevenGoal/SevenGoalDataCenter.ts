import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_seven_goal_fetch_tos,
  m_seven_goal_gift_tos,
  type m_seven_goal_info_toc,
  type p_seven_goal_info,
} from './sevenGoalMessages.ts';

/** The goals of a newcomer's first seven days. */
export class SevenGoalDataCenter {
  static readonly news = [ModuleCommand.UPDATE_SEVEN_GOAL_INFO, ModuleCommand.UPDATE_SEVEN_GOAL_INFO_STATE];

  static get instance(): SevenGoalDataCenter {
    return perRole(SevenGoalDataCenter);
  }

  /** `status` of a task whose reward can be taken. */
  static readonly STATE_REWARD = MissionStatus.Ready;
  static readonly STATE_COMPLETE = MissionStatus.Taken;

  /** `task_type`: done by playing, or bought with gold. */
  static readonly MISSION_TYPE_NORMAL = 1;
  static readonly MISSION_TYPE_GOLD = 2;

  // ---- what the server says ----

  /** Null until the server has told it. */
  info: m_seven_goal_info_toc | null = null;

  UpdateMissionInfo(task: p_seven_goal_info): void {
    const tasks = this.info?.task_list ?? [];
    const place = tasks.findIndex(({ id }) => id === task.id);
    if (place >= 0) tasks[place] = task;
  }

  UpdateGiftList(scores: number[]): void {
    if (this.info) this.info.fetched_score_gifts = scores;
  }

  // ---- questions ----

  /** The end of the seven days in server seconds; 0 until the server has told it. */
  get endTime(): number {
    return this.info?.end_time ?? 0;
  }

  get isOver(): boolean {
    return this.info !== null && (this.info.is_finished || this.endTime <= roleState.serverTimeSeconds);
  }

  /** How long the icon stays: after the seven days, rewards can still be taken for a while. */
  get iconEndTime(): number {
    return this.isOver ? this.info!.close_time : this.endTime;
  }

  /** The tasks whose rewards can be taken. */
  get finishMissionList(): p_seven_goal_info[] {
    return (this.info?.task_list ?? []).filter(({ status }) => status === SevenGoalDataCenter.STATE_REWARD);
  }

  GetMissionInfo(id: number): p_seven_goal_info | undefined {
    return this.info?.task_list.find((task) => task.id === id);
  }

  /** Whether the gift for a score has been taken. */
  IsCompleteReward(score: number): boolean {
    return this.info?.fetched_score_gifts.includes(score) ?? false;
  }

  CheckSingleDayRedPoint(day: number): boolean {
    return (ConfigManager.cfg_seven_goalCache.get(day) ?? []).some(({ tag_id }) => this.CheckSingleTagRedPoint(tag_id));
  }

  CheckSingleTagRedPoint(tagId: number): boolean {
    return this.finishMissionList.some(({ id }) => ConfigManager.cfg_seven_goal_missionCache.get(id)?.tag_id === tagId);
  }

  CheckRedPoint(): void {
    const reached = this.info?.finish_num ?? -1;
    const hasGift = ConfigManager.cfg_seven_goal_giftCache.some(
      ({ score }) => score <= reached && !this.IsCompleteReward(score),
    );
    const isWaiting = hasGift || this.finishMissionList.length > 0;
    RedPointMgr.ins.SetRedData(PanelEventConstants.SEVEN_GOAL, 0, isWaiting);
  }

  // ---- requests ----

  /** Takes the reward of a task, or buys its goods. */
  readonly m_seven_goal_fetch_tos = request(m_seven_goal_fetch_tos, 'id');

  /** Takes the gift for a score. */
  readonly m_seven_goal_gift_tos = request(m_seven_goal_gift_tos, 'task_num');
}
