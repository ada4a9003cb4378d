import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_war_family_info } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState, secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { KingWarState } from './KingWarState.ts';
import {
  m_king_match_fetch_tos,
  type m_king_match_info_toc,
  m_king_match_info_tos,
  type m_king_match_status_toc,
} from './kingWarMessages.ts';
import { totalRounds } from './rounds.ts';

const { WAR, KING_WAR, KING_WAR_YUGAO } = PanelEventConstants;

/** A setting of the king war. */
const setting = (key: string) => ConfigManager.cfg_king_matchCache.get(key)?.value ?? '';

/** The war for the throne: where it stands, who reigns, and what the player and his legion have scored. */
export class KingWarData {
  static readonly news = [ModuleCommand.KING_MATCH_STATUS, ModuleCommand.M_KING_MATCH_INFO_TOC];

  static get instance(): KingWarData {
    return perRole(KingWarData);
  }

  /** A `KingWarState`. */
  status: number = KingWarState.None;
  round = 0;
  /** What the present state counts down to, in server seconds. */
  time = 0;
  start_time = 0;
  is_fighting = false;
  lose_door_list: readonly number[] = [];
  /** The emperor's legion; none before the server has told of it. */
  king_family: p_war_family_info | null = null;
  /** The legion that has won the last round, in spite of the name. */
  lose_family: p_war_family_info | null = null;
  kingMatchInfo: m_king_match_info_toc | null = null;

  // ---- settings ----

  static get open_tips_day(): number {
    return Number(setting('open_tips_day'));
  }

  /** Days of the preliminaries. */
  static get pre_duration(): number {
    return Number(setting('pre_duration'));
  }

  static get total_round(): number {
    return totalRounds();
  }

  /** The days of the server on which a war begins. */
  private static get firstDays(): number[] {
    return numberList(setting('open_days')).sort((one, other) => one - other);
  }

  /** 0 for none. */
  static get first_open_days(): number {
    return KingWarData.firstDays[0] ?? 0;
  }

  // ---- what the server says ----

  setkingMatchStatus({ win_family, ...state }: m_king_match_status_toc): void {
    Object.assign(this, state, { lose_family: win_family });
  }

  /** Keeps which rewards have been taken. `type` 0: those for the player's own score, else for that of his legion. */
  setFetched(type: number, ids: readonly number[]): void {
    const info = this.kingMatchInfo;
    if (info) Object.assign(info, type === 0 ? { fetch_list: ids } : { family_fetch_list: ids });
  }

  // ---- times, in server seconds ----

  /** When the preliminaries end, in spite of the name. */
  get durationTime(): number {
    return this.start_time + secondsPerDay * KingWarData.pre_duration;
  }

  /** When the finals begin: of the war that is under way, or else of the next one. 0 when none is planned. */
  get finalsTime(): number {
    if (this.status !== KingWarState.None) return this.durationTime;
    const beginnings = KingWarData.firstDays.map((first) =>
      DateUtil.getEndTimeByOriginalDay(first - 1 + KingWarData.pre_duration),
    );
    return beginnings.find((time) => secondsUntil(time) > 0) ?? 0;
  }

  get endTime(): number {
    return this.start_time + secondsPerDay * (KingWarData.pre_duration + KingWarData.total_round);
  }

  /** The end of the days on which the war is announced. */
  get noticeEnd(): number {
    const { openDays = 0 } = ConfigManager.getSysOpenLvConfig(KING_WAR_YUGAO) ?? {};
    return DateUtil.getEndTimeByOriginalDay(openDays + KingWarData.open_tips_day - 1);
  }

  /** What players wait for next: the war's beginning, then the end of its preliminaries, then the end of the whole war. */
  get nextTime(): number {
    if (this.status >= KingWarState.NOT_START) return this.endTime;
    return this.status === KingWarState.YU_SAI ? this.durationTime : this.noticeEnd;
  }

  /** Whether the map of the national war announces the war for the throne. */
  get isAnnounced(): boolean {
    const isNear = this.isOpenTipsIcon || this.status === KingWarState.YU_SAI;
    return isNear && SystemAccess.isOpen(KING_WAR_YUGAO);
  }

  get isOpenTipsIcon(): boolean {
    const { openDays = 0 } = ConfigManager.getSysOpenLvConfig(KING_WAR_YUGAO) ?? {};
    const today = roleState.originalOpenedDay;
    return today >= openDays && today < openDays + KingWarData.open_tips_day;
  }

  /** Seconds until today's places bring their rewards: -1 before the fights begin, -2 once they have. */
  get refreshTime(): number {
    const hour = DateUtil.getNowDate().getHours();
    const start = setting('start_time');
    const rewards = setting('rewards_time');
    if (this.status === KingWarState.END) return -2;
    if (this.status < KingWarState.ROUND_START || hour < Number.parseInt(start, 10)) return -1;
    if (hour >= Number.parseInt(rewards, 10)) return -2;
    return secondsUntil(DateUtil.GetTodaySecondsTime(rewards));
  }

  /** The war is over, and there is an emperor. */
  get isOver(): boolean {
    return this.status === KingWarState.END && Boolean(this.king_family?.family_id);
  }

  /** The round whose rewards can be earned now. Before the finals that is the first one. */
  get rewardRound(): number {
    return this.round || 1;
  }

  get isLastRound(): boolean {
    return this.round >= KingWarData.total_round;
  }

  // ---- rewards ----

  readonly m_king_match_info_tos_req = request(m_king_match_info_tos);
  /** Type 0 are the player's own rewards, 1 the legion's. */
  readonly m_king_match_fetch_tos_req = request(m_king_match_fetch_tos, 'type', 'id');

  get isScored(): boolean {
    return this.status !== KingWarState.None && this.status !== KingWarState.END;
  }

  /** Rewards are taken on the map of the finals, which stays open for most of a day after the last round. */
  private get isClaimable(): boolean {
    if (this.status === KingWarState.END) return roleState.serverTimeSeconds < this.endTime;
    return this.status >= KingWarState.NOT_START;
  }

  myScoreRed(): number {
    const { score = 0, fetch_list = [] } = this.kingMatchInfo ?? {};
    const rows = ConfigManager.cfg_king_match_rewardsCache.get(this.rewardRound) ?? [];
    return this.showWaiting(0, rows, score, fetch_list);
  }

  familyScoreRed(): number {
    const { family_score = 0, family_fetch_list = [] } = this.kingMatchInfo ?? {};
    const rows = [...ConfigManager.cfg_king_match_family_rewardsCache.values()];
    return this.showWaiting(1, rows, family_score, family_fetch_list);
  }

  private showWaiting(
    subId: number,
    rows: readonly { id: number; need_score: number }[],
    score: number,
    fetched: readonly number[],
  ): number {
    const isWaiting = rows.some(({ id, need_score }) => !fetched.includes(id) && need_score <= score);
    const count = this.isClaimable && this.kingMatchInfo && isWaiting ? 1 : 0;
    RedPointMgr.ins.SetRedData(KING_WAR, subId, count);
    return count;
  }

  /** Marks the rewards that wait. */
  isScoreRed(): void {
    const count = this.myScoreRed() + this.familyScoreRed();
    RedPointMgr.ins.SetRedData(WAR, KING_WAR, count > 0);
  }

  /** Rewards of the player or his legion wait. Screens ask this, as each mark would redraw them. */
  get hasReward(): boolean {
    return RedPointMgr.ins.getRedNum(WAR, KING_WAR) > 0;
  }
}
