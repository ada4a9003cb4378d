import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { isReady } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_tops_activity_operate_tos, type p_tops_activity } from './topsActivityMessages.ts';

/** How a race stands. */
export const RaceStatus = { Waiting: 0, Running: 1, Over: 2 } as const;

/** What is asked of the server: a mission's reward, or the race's offer. */
export const RaceRequest = { Claim: 2, Buy: 3 } as const;

/** Stands in the place of a race once the last one is over. */
const seriesOver = -1;

/** The series of races for the top. */
export class TopsActDataCenter {
  /** The red point for rewards; neither the panel's own nor that of a race. */
  static readonly AWARD_RED_ID = 10600;

  static readonly news = [ModuleCommand.TOPS_ACTIVITY_INFO_TOC, ModuleCommand.TOPS_ACTIVITY_UPDATE_TOC];

  static get ins(): TopsActDataCenter {
    return perRole(TopsActDataCenter);
  }

  /** The race that runs now; 0 for none, -1 when the series is over. */
  cur_act_type = 0;
  private readonly races = new Map<number, p_tops_activity>();

  readonly m_tops_activity_operate_tos_req = request(m_tops_activity_operate_tos, 'act_type', 'op_type', 'id');

  setInfo(race: p_tops_activity, currentType: number): void {
    this.races.set(race.act_type, race);
    this.cur_act_type = currentType;
  }

  getInfo(actType: number): p_tops_activity | undefined {
    return this.races.get(actType);
  }

  /** When the present race ends, in server seconds; 0 without a race. */
  get curEndTime(): number {
    return this.races.get(this.cur_act_type)?.end_time ?? 0;
  }

  get isSeriesOver(): boolean {
    return this.cur_act_type === seriesOver;
  }

  /** The races that ran when the server last told of them. */
  get running(): readonly number[] {
    const races = [...this.races.values()];
    return races.filter(({ act_status }) => act_status === RaceStatus.Running).map(({ act_type }) => act_type);
  }

  /** Whether a race has yet to begin. */
  isAhead({ act_type, act_status }: p_tops_activity): boolean {
    return act_status < RaceStatus.Over && (this.isSeriesOver || act_type > this.cur_act_type);
  }

  updateStatus(actType: number, { id, status, cur_progress }: p_simp_mission): void {
    const mission = this.races.get(actType)?.mission.find((one) => one.id === id);
    if (mission) Object.assign(mission, { status, cur_progress });
  }

  /** Reminds of the races once after login. */
  isLoginRed(): void {
    RedPointMgr.ins.SetRedData(PanelEventConstants.TOPS_ACT, ActBigType.TOPS_ACT, 1);
  }

  /** Counts the races with rewards to take. Those of races that are over can't be taken any more. */
  isAwardRed(): void {
    const owing = [...this.races.values()].filter(
      ({ act_status, mission }) => act_status !== RaceStatus.Over && mission.some(isReady),
    );
    RedPointMgr.ins.SetRedData(PanelEventConstants.TOPS_ACT, TopsActDataCenter.AWARD_RED_ID, owing.length);
  }
}
