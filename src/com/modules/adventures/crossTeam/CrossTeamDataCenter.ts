import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell, goodsCells, numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { request, send, tell } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_team_boss_adjust_tos,
  m_team_boss_attend_tos,
  m_team_boss_create_team_tos,
  type m_team_boss_info_toc,
  m_team_boss_operate_tos,
  type p_fb_team,
  type p_fb_team_lineup,
  type p_team_role,
} from './crossTeamMessages.ts';

export type TeamBoss = ConfigManager.cfg_team_boss;

export const BossKind = { Normal: 1, Elite: 2 } as const;

/** How far the player is with a boss. Above `Open` he has beaten it. */
export const BossStatus = { Locked: 0, Open: 1, RewardWaits: 2, RewardTaken: 3 } as const;

/** What is asked about bosses and teams. */
export const Operation = {
  Info: 1,
  LineUps: 2,
  ClaimFirstPass: 3,
  Gains: 4,
  Teams: 5,
  RecentMates: 6,
  SkipFight: 7,
  Logs: 8,
  ClaimOffline: 9,
} as const;

/** What happens in a team. */
export const Attend = {
  Join: 1,
  Leave: 2,
  Remove: 3,
  InviteAll: 4,
  Invite: 5,
  FightStatus: 6,
  Limit: 7,
  Power: 8,
  Assist: 9,
  AutoReady: 10,
  JoinByLink: 11,
  AutoStart: 12,
  AutoUse: 13,
} as const;

/** How far a member is, as `fight_status` says. */
export const MemberStatus = { NotReady: 0, Ready: 1, Fighting: 2 } as const;
/** The `assist_status` of whoever only helps in the fight: it costs him no attempt, and brings him nothing. */
export const assisting = 1;

export const JoinLimit = { Everyone: 1, Invited: 2 } as const;

/** The places of a team, in the order in which they fight. */
export const placesOfTeam = 3;
export const placeNames = ['首战', '中战', '末战'] as const;

const unknown = -1;

/** Bosses that players of several servers fight in teams of three. */
export class CrossTeamDataCenter {
  // Sub ids of the red points.
  static readonly SUB_ID_ENTRY = 0;
  static readonly SUB_ID_REWARDS = 1;
  static readonly SUB_ID_LINE_UP = 9;

  static readonly news = [
    ModuleCommand.UPDATE_BOSS_INFO,
    ModuleCommand.UPDATE_FIRST_PASS_INFO,
    ModuleCommand.CROSS_BOSS_JOIN_TOC,
    ModuleCommand.UPEATE_TEAM_BOSS,
    ModuleCommand.UPDATE_BOSS_TEAM,
    ModuleCommand.UPDATE_TEAM_STATUS,
    ModuleCommand.UPDATE_TEAMLIST_INFO,
  ];

  static get instance(): CrossTeamDataCenter {
    return perRole(CrossTeamDataCenter);
  }

  /** Teams that can be joined, by their boss. */
  readonly teaminfo = new Map<number, readonly p_fb_team[]>();
  bossinfo: m_team_boss_info_toc | null = null;
  /** The first team of the server to beat each boss; null where the server has said that there is none. */
  firstpassinfo: Map<number, p_fb_team_lineup | null> | null = null;
  /** When the player last invited everybody, for the pause until he may do so again. It holds in his next team, too. */
  invitedAllAt = Number.NEGATIVE_INFINITY;
  /**
   * Above 0 while the player has fights to read about. It is set only once: fights after those that he has read show no
   * red point.
   */
  has_new_log = unknown;
  private _team: p_fb_team | null = null;
  private _hasTeam = false;

  // ---- the player's team ----

  get team(): p_fb_team | null {
    return this._team;
  }

  /** A list without the player doesn't mean that he has left his team: `hasTeam` stays as it is. */
  set team(team: p_fb_team | null) {
    this._team = team;
    if (team?.order_list.includes(roleState.myRoleID)) this.hasTeam = true;
  }

  get hasTeam(): boolean {
    return this._hasTeam;
  }

  /** While the player is in a team, an icon on the main screen leads back to it. */
  set hasTeam(value: boolean) {
    if (value === this._hasTeam) return;
    this._hasTeam = value;
    const menu = MenuDataCenter.instance;
    if (value) menu.addTipsIcon(PanelEventConstants.CROSS_TEAM, null, ModuleCommand.TO_MY_CROSS_TEAM, false);
    else menu.delTipsIcon(PanelEventConstants.CROSS_TEAM);
  }

  getLeaderInfo(roleId: number): p_team_role | undefined {
    return this._team?.team_role_list.find(({ role_id }) => role_id === roleId);
  }

  // ---- what the server says of the bosses ----

  setInfo(info: m_team_boss_info_toc): void {
    this.bossinfo = info;
    if (this.has_new_log === unknown && info.has_new_log > 0) this.has_new_log = info.has_new_log;
  }

  // ---- attempts ----

  get free_times(): number {
    return this.bossinfo?.free_times ?? 0;
  }

  get goodsCount(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.JINGLI);
  }

  get allTimes(): number {
    return this.free_times + this.goodsCount;
  }

  /** The free attempts, or when they are used up, the tokens that pay for others. */
  get timesText(): string {
    return this.free_times > 0 ? `免费次数：${this.free_times}` : `讨伐令：${this.goodsCount}`;
  }

  // ---- bosses ----

  static bossesOf(kind: number): readonly TeamBoss[] {
    return kind === BossKind.Elite ? ConfigManager.cfg_team_bosselite : ConfigManager.cfg_team_bossnormal;
  }

  static get allBosses(): readonly TeamBoss[] {
    return [...ConfigManager.cfg_team_bossnormal, ...ConfigManager.cfg_team_bosselite];
  }

  getBossStatus(bossId: number): number {
    return this.bossinfo?.boss_list.find(({ key }) => key === bossId)?.val ?? BossStatus.Locked;
  }

  isPassed(boss: TeamBoss | undefined): boolean {
    return boss !== undefined && this.getBossStatus(boss.boss_id) > BossStatus.Open;
  }

  /** Whether a boss is open. They open one after another, the elite ones after all normal ones. */
  isCanUnlock({ boss_id, kind }: TeamBoss): boolean {
    const bosses = CrossTeamDataCenter.bossesOf(kind);
    const place = bosses.findIndex((boss) => boss.boss_id === boss_id);
    if (place < 0) return false;
    if (place > 0) return this.isPassed(bosses[place - 1]);
    return kind !== BossKind.Elite || this.isPassed(ConfigManager.cfg_team_bossnormal.at(-1));
  }

  getRewardCount(): number {
    return this.bossinfo?.boss_list.filter(({ val }) => val === BossStatus.RewardWaits).length ?? 0;
  }

  hasFirstPassTeam(): boolean {
    return [...(this.firstpassinfo?.values() ?? [])].some((team) => team !== null);
  }

  static getRewardsBoss({ display_reward }: TeamBoss): GoodsVO[] {
    return numberList(display_reward).map((typeId) => GoodsVO.GetVoByTypeId(typeId));
  }

  static getFirstRewardsBoss(boss: TeamBoss): GoodsVO[] {
    if (!goodsCell(boss.fst_reward_1 ?? '')) return [];
    return goodsCells(boss, 'fst_reward_').map(({ typeId, num }) => GoodsVO.GetVoByTypeId(typeId, num));
  }

  static getPowerStr(power: number): string {
    return power === 0 ? '不限' : GameValues.Num2String(power);
  }

  // ---- requests ----

  m_team_boss_operate_tos(op_type: number, boss_id = 0): void {
    send(new m_team_boss_operate_tos({ op_type, boss_id }));
  }

  /** Changes something in a team. It goes out with `tell`, as it is no question that a screen would ask anew. */
  m_team_boss_attend_tos(op_type: number, team_id: number, target_id: number, boss_id = 0): void {
    tell(new m_team_boss_attend_tos({ op_type, team_id, target_id, boss_id }));
  }

  m_team_boss_create_team_tos(boss_id: number, team_limit: number, power_limit: number, isAssisting: boolean): void {
    const assist_status = Number(isAssisting);
    send(new m_team_boss_create_team_tos({ boss_id, team_limit, power_limit, assist_status }));
  }

  readonly m_team_boss_adjust_tos = request(m_team_boss_adjust_tos, 'order_list');

  // ---- red point ----

  checkReward(): void {
    if (!this.bossinfo) return;
    const hasBox = this.bossinfo.offline_rewards.length > 0;
    const others = [hasBox, this.has_new_log > 0, this.free_times > 0].filter(Boolean).length;
    const { SUB_ID_REWARDS } = CrossTeamDataCenter;
    RedPointMgr.ins.SetRedData(PanelEventConstants.CROSS_TEAM, SUB_ID_REWARDS, this.getRewardCount() + others);
  }
}

HtmlLinkHandler.kinds.set('join_boss', ([boss, team]) =>
  CrossTeamDataCenter.instance.m_team_boss_attend_tos(
    Attend.JoinByLink,
    Number(team),
    roleState.myRoleID,
    Number(boss),
  ),
);
