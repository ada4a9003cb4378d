import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_kv, p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil } from '#core/util/DateUtil';
import { storage } from '#engine/io/Storage';
import type { m_random_pvp_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { contestDots } from '#modules/heroes/hero/lineUpDots';
import { isReady, MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ArenaDataCenter } from '../arena/ArenaDataCenter.ts';
import {
  m_random_pvp_info_toc,
  type m_random_pvp_match_toc,
  m_random_pvp_new_season_toc,
  m_random_pvp_op_tos,
  type m_random_pvp_palace_toc,
} from './randomPvPMessages.ts';

type Grade = ConfigManager.cfg_random_pvp;

export interface ScoreChange {
  readonly old_score: number;
  readonly new_score: number;
}

const { RANDOM_PVP, ARENA_TYPE } = PanelEventConstants;

/** The last day of a season, counted from 0. */
const lastDay = 6;
/** The highest grade has no upper limit: tables write −1, or a score from this one on. */
const unreachable = 999_999;
const fullLineUp = 6;

/** The player's season in the duels between servers: his score and grade, missions and rewards. */
export class RandomPvPDataCenter {
  static readonly news = [
    ModuleCommand.UPDATE_RANDOM_PVP_INFO,
    ModuleCommand.UPDATE_RANDOM_PVP_MISSION_LIST,
    ModuleCommand.UPDATE_RANDOM_PVP_GRADE_REWARD,
    ModuleCommand.UPDATE_RANDOM_PVP_PALACE_INFO,
  ];

  static get instance(): RandomPvPDataCenter {
    return perRole(RandomPvPDataCenter);
  }

  // `op_type` of `m_random_pvp_op_tos`
  static readonly OP_TYPE_INFO = 1;
  static readonly OP_TYPE_MATCH = 2;
  static readonly OP_TYPE_LOGS = 3;
  static readonly OP_TYPE_PALACE = 4;
  static readonly OP_TYPE_MISSION_REWARD = 11;
  static readonly OP_TYPE_GRADE_REWARD = 12;

  /** The scope of a ranking list: the player's server, or its zone. */
  static readonly SCOPE_SERVER = 1;
  static readonly SCOPE_ZONE = 2;

  // Sub ids of the red points in the system `RANDOM_PVP`: buttons of the main screen, and tabs of the rewards
  static readonly SUB_ID_REWARDS = 1;
  static readonly SUB_ID_LINE_UP = contestDots.ownDuels;
  static readonly TAB_DAILY_MISSION = 11;
  static readonly TAB_GRADE_MISSION = 12;
  static readonly TAB_REWARD_SHOW = 13;

  private info: m_random_pvp_info_toc | null = null;
  mission_list: readonly p_simp_mission[] = [];
  /** The result of the last duel, until the player is back on the main screen of the duels. */
  fight_res: m_random_pvp_fight_result_toc | null = null;
  /** How duels that others have begun have changed the score, until the player is told of it. */
  untoldChange: ScoreChange | null = null;
  /** The score that the player knows. */
  private toldScore = 0;
  /** The opponent that the server has found; null during the search. */
  pk_role_toc: m_random_pvp_match_toc | null = null;
  private readonly seasonRankMap = new Map<string, m_random_pvp_palace_toc>();

  // ---- the season ----

  /** Whether the server has told the state of the season. */
  get isKnown(): boolean {
    return this.info !== null;
  }

  getInfoVo(): m_random_pvp_info_toc {
    return this.info ?? new m_random_pvp_info_toc();
  }

  get curSeason(): number {
    return this.getInfoVo().cur_season;
  }

  /** The share of won duels. Without any duel it is 100%. */
  get season_win_percent_str(): string {
    const { season_pvp_times: fights, season_win_times: wins } = this.getInfoVo();
    return `${fights > 0 ? Math.floor((100 * wins) / fights) : 100}%`;
  }

  updateInfo(info: m_random_pvp_info_toc): void {
    const { op_type, cur_score: new_score } = info;
    // A new season has reset the score while the player was away: that isn't the result of a duel.
    const notice = this.info ? undefined : RandomPvPDataCenter.getNewSeasonInfo();
    const last_score = notice?.reset_score ?? info.last_score;
    info.season_list.sort((a, b) => a - b);
    this.info = info;
    if (op_type === RandomPvPDataCenter.OP_TYPE_INFO) this.noteScore(last_score, new_score);
  }

  /**
   * Notes a change of the score that the player doesn't know. Several changes become one, from the score that he knew
   * to the newest.
   */
  private noteScore(last_score: number, new_score: number): void {
    const isNews = last_score !== 0 && last_score !== new_score && new_score !== this.toldScore;
    const old_score = this.untoldChange?.old_score ?? last_score;
    if (isNews) this.untoldChange = old_score === new_score ? null : { old_score, new_score };
    this.toldScore = new_score;
  }

  /** A new season has reset the score: earlier changes needn't be told any more. */
  beginSeason(notice: m_random_pvp_new_season_toc): void {
    RandomPvPDataCenter.saveNewSeasonInfo(notice);
    this.toldScore = notice.reset_score;
    this.untoldChange = null;
  }

  /** Takes over the new score and grade. Everything else comes with the next state. */
  setFightResult(result: m_random_pvp_fight_result_toc): void {
    const { my_old_score: last_score, my_new_score: cur_score, new_pvp_grade: pvp_grade } = result;
    this.fight_res = result;
    this.toldScore = cur_score;
    this.pk_role_toc = null;
    if (!this.info) return;
    Object.assign(this.info, { last_score, cur_score, pvp_grade });
    if (cur_score > this.info.max_score) Object.assign(this.info, { max_score: cur_score, max_pvp_grade: pvp_grade });
  }

  // ---- grades ----

  getCfgRandomPvPByScore(score: number): Grade | undefined {
    const grades = [...ConfigManager.cfg_random_pvpAllCache.values()];
    return grades.find((grade) => grade.min_score <= score && (isHighest(grade) || score <= grade.max_score));
  }

  // ---- missions and rewards ----

  getDailyMissionInfo(missionId: number): p_simp_mission | undefined {
    return this.mission_list.find(({ id }) => id === missionId);
  }

  getGradeRewardInfo(grade: number): p_kv | undefined {
    return this.getInfoVo().grade_rewards.find(({ key }) => key === grade);
  }

  updateMissionList(missions: readonly p_simp_mission[]): void {
    this.mission_list = missions;
  }

  updateMission({ id, cur_progress, status }: p_simp_mission): void {
    const mission = this.getDailyMissionInfo(id);
    if (mission) Object.assign(mission, { cur_progress, status });
  }

  updateGradeRewards({ key, val }: p_kv): void {
    const reward = this.getGradeRewardInfo(key);
    if (reward) reward.val = val;
  }

  // ---- former seasons ----

  setSeasonRank(answer: m_random_pvp_palace_toc): void {
    this.seasonRankMap.set(`${answer.season}_${answer.server_type}`, answer);
  }

  /** The best players of a season, which is named by its first day. */
  getSeasonRank(season: number, scope: number): m_random_pvp_palace_toc | undefined {
    return this.seasonRankMap.get(`${season}_${scope}`);
  }

  /** The first and the last day of a season as a text. `date` is the first day as YYYYMMDD; empty for anything else. */
  static formatSeasonDate(date: number): string {
    const [, year, month, day] = String(date).match(/^(\d{4})(\d{2})(\d{2})$/) ?? [];
    if (!year) return '';
    const dayAfter = (days: number) => new Date(Number(year), Number(month) - 1, Number(day) + days).getTime();
    return [0, lastDay].map((days) => DateUtil.GetYMD(dayAfter(days), '{0}.{1}.{2}')).join('~');
  }

  // ---- the notice of a new season, kept until the player has seen it ----

  private static get newSeasonKey(): string {
    return `m_random_pvp_new_season_toc${roleState.myRoleID}`;
  }

  static saveNewSeasonInfo(notice: m_random_pvp_new_season_toc): void {
    storage.setJSON(RandomPvPDataCenter.newSeasonKey, notice);
  }

  static getNewSeasonInfo(): m_random_pvp_new_season_toc | undefined {
    const notice = storage.getJSON(RandomPvPDataCenter.newSeasonKey) as m_random_pvp_new_season_toc | null;
    return notice ? new m_random_pvp_new_season_toc(notice) : undefined;
  }

  static clearNewSeasonInfo(): void {
    storage.removeItem(RandomPvPDataCenter.newSeasonKey);
  }

  // ---- requests ----

  askForSeason(): void {
    this.m_random_pvp_op_tos(RandomPvPDataCenter.OP_TYPE_INFO, RandomPvPDataCenter.SCOPE_SERVER, 0);
  }

  readonly m_random_pvp_op_tos = request(m_random_pvp_op_tos, 'op_type', 'server_type', 'target_id');

  // ---- red points; each counts as one, however many rewards wait ----

  private get dailyMissionRedNum(): number {
    return Number(this.mission_list.some(isReady));
  }

  private get gradeRewardRedNum(): number {
    return Number(this.getInfoVo().grade_rewards.some(({ val }) => val === MissionStatus.Ready));
  }

  getRewardBtnRedPointNum(): number {
    return this.dailyMissionRedNum + this.gradeRewardRedNum;
  }

  checkRewardRedPoint(): void {
    const { TAB_DAILY_MISSION, TAB_GRADE_MISSION, SUB_ID_REWARDS } = RandomPvPDataCenter;
    mark(TAB_DAILY_MISSION, this.dailyMissionRedNum);
    mark(TAB_GRADE_MISSION, this.gradeRewardRedNum);
    mark(SUB_ID_REWARDS, this.getRewardBtnRedPointNum());
    this.checkArenaTypeRedPoint();
  }

  /** Counts the red point on the card that leads to the duels. */
  checkArenaTypeRedPoint(): void {
    const isOpen = SystemAccess.isOpen(RANDOM_PVP);
    const count = isOpen ? this.getRewardBtnRedPointNum() || this.getLineUpRedPointNum() : 0;
    RedPointMgr.ins.SetRedData(ARENA_TYPE, ArenaDataCenter.TYPE_RANDOM_PVP, count);
  }

  /** 1 if the line-up has a free place, and the player a hero for it; else 0. */
  getLineUpRedPointNum(): number {
    const { instance: heroes } = HeroDataCenter;
    const fielded = heroes.getLineUpListNumByType(GameConst.MATCH_TYPE_CS_RANDOM_PVP);
    return Number(fielded < fullLineUp && heroes.hero_list.length >= fullLineUp);
  }
}

export const isHighest = ({ max_score }: Grade) => max_score === -1 || max_score >= unreachable;

function mark(redPoint: number, count: number): void {
  RedPointMgr.ins.SetRedData(RANDOM_PVP, redPoint, count);
}
