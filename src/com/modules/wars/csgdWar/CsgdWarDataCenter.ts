import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_wars_score_reward } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState, secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil, secondsPerHour } from '#core/util/DateUtil';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { entryOf } from '#engine/core/entryOf';
import { rankHooks } from '#modules/people/rank/rankHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { whenAtRest } from '#ui/dialogs/comingUp/whenFree';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarState } from '../wars/WarState.ts';
import { beginsAt, clockOf, endsAt, type WarTypeVO } from '../wars/WarTypeVO.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import { crossServerWars, warTraits } from '../wars/warTraits.ts';
import { CsgdWarPhase, CsgdWarState } from './CsgdWarState.ts';
import {
  m_csm_war_buff_info_tos,
  m_csm_war_buff_upgrade_tos,
  m_csm_war_conscription_send_tos,
  m_csm_war_equip_info_tos,
  m_csm_war_family_city_fetch_tos,
  m_csm_war_family_city_tos,
  m_csm_war_family_list_tos,
  m_csm_war_kill_fetch_tos,
  m_csm_war_kill_info_tos,
  m_csm_war_status_tos,
  m_csm_war_totem_active_tos,
} from './csgdWarMessages.ts';
import { announcedAhead, announcedPeriod, secondsAhead } from './warPeriod.ts';

const factorKey = 'csgdTokenNum';
const typeOf = (warType: number) => WarState.of(warType).type;

/**
 * The wars between servers. Each keeps its own state (`WarState`, as all wars do, and `CsgdWarState`); one of them is the
 * current one for the screens that they share.
 */
export class CsgdWarDataCenter {
  static readonly news = [
    ModuleCommand.ON_CSGD_WAR_STATUS_UPDATE,
    ModuleCommand.CSGD_WAR_KILL_FETCH_TOC,
    SocketCommand.CSM_WAR_SCORE_INFO,
    ModuleCommand.M_CSGD_WAR_BUFF_INFO_TOC,
    ModuleCommand.M_CSGD_WAR_BUFF_UPGRADE_TOC,
    ModuleCommand.M_CSGD_WAR_TOTEM_ACTIVE_TOC,
    ModuleCommand.CROSSREALM_WAR_UPDATE_EQUIP_INFO,
  ];

  static get instance(): CsgdWarDataCenter {
    return perRole(CsgdWarDataCenter);
  }

  // Kinds of rewards that can be claimed.
  static readonly CSGD_WAR_SCORE_SOLO = 1;
  static readonly CSGD_WAR_SCORE_FAMILY = 2;
  static readonly CSGD_WAR_EVERDAY = 3;

  // Sub ids of red points, beside those of `WarTypeVO`.
  static readonly RED_CITY_RAWARD = 5;
  static readonly RED_CITY = 6;
  static readonly RED_CAMP = 7;

  /** By how much the player wants his rewards multiplied, as saved on his device; 0 before he has chosen. */
  static get TOKEN_NUM(): number {
    return Number(LocalStorageUtil.getUserVal(factorKey)) || 0;
  }

  static set TOKEN_NUM(value: number) {
    LocalStorageUtil.setUserLocalStorage(factorKey, value);
  }

  private readonly states = new Map<number, CsgdWarState>();
  /** The current war; before the player has opened one, the first. */
  warType: number = GameConst.MATCH_TYPE_CSGD_WAR;

  /** The wars that there are. Not all servers run that of the flying general, whatever the tables tell of it. */
  static get WAR_TYPE_LIST(): readonly number[] {
    const hasAll = GlobalConfig.IsDebug || MiscConst.csfjj_war_offered > 0;
    return crossServerWars.filter((warType) => hasAll || warType !== GameConst.MATCH_TYPE_FLY_WAR);
  }

  static isCrossMath(warType: number): boolean {
    return CsgdWarDataCenter.WAR_TYPE_LIST.includes(warType);
  }

  // ---- the current war ----

  getTypeVo(warType: number): WarTypeVO | null {
    return CsgdWarDataCenter.isCrossMath(warType) ? typeOf(warType) : null;
  }

  get typeVo(): WarTypeVO {
    return typeOf(this.warType);
  }

  setTypeByPanelEvnet(panelId: number): void {
    const found = CsgdWarDataCenter.WAR_TYPE_LIST.find((warType) => typeOf(warType).panelEvent === panelId);
    if (found) this.warType = found;
  }

  /** The state of a war between servers; by default of the current one. */
  of(warType = this.warType): CsgdWarState {
    return entryOf(this.states, warType, () => new CsgdWarState());
  }

  // ---- requests ----

  readonly m_csm_war_status_tos = request(m_csm_war_status_tos, 'war_type');
  readonly m_csm_war_family_list_tos = request(m_csm_war_family_list_tos, 'war_type');
  readonly m_csm_war_kill_info_tos = request(m_csm_war_kill_info_tos, 'war_type');
  /** A score's reward, or the daily gift. */
  readonly m_csm_war_kill_fetch_tos = request(m_csm_war_kill_fetch_tos, 'war_type', 'type', 'id');
  readonly m_csm_war_family_city_tos = request(m_csm_war_family_city_tos, 'war_type');
  /** All cities with 0 and true. */
  readonly m_csm_war_family_city_fetch_tos = request(m_csm_war_family_city_fetch_tos, 'war_type', 'city_id', 'is_all');
  /** Calls the legion's members to a city. */
  readonly m_csm_war_conscription_send_tos = request(m_csm_war_conscription_send_tos, 'war_type', 'city_id');
  readonly m_csm_war_buff_info_tos = request(m_csm_war_buff_info_tos, 'war_type');
  readonly m_csm_war_buff_upgrade_tos = request(m_csm_war_buff_upgrade_tos, 'war_type', 'fill_up');
  readonly m_csm_war_totem_active_tos = request(m_csm_war_totem_active_tos, 'war_type', 'totem_id');
  readonly m_csm_war_equip_info_tos = request(m_csm_war_equip_info_tos, 'war_type');

  // ---- how far a war has come ----

  getIsStart(warType = this.warType): boolean {
    return this.of(warType).isStart;
  }

  /** One of `CsgdWarPhase`. */
  getWarState(warType = this.warType): number {
    return this.of(warType).status?.state ?? CsgdWarPhase.NotStarted;
  }

  /** Marches cost twice as much. */
  isNightWar(warType = this.warType): boolean {
    return this.getWarState(warType) === CsgdWarPhase.Night;
  }

  /** What a march costs each hero now. */
  get_war_team_cost_tili(warType = this.warType): number {
    const usual = Number(ConfigManager.cfg_wars_misc_configCache.get('war_team_cost_tili') ?? 0);
    return this.isNightWar(warType) ? 2 * usual : usual;
  }

  /** The world level, by which war equipment grows: that of the current war or, if not known yet, of any other. */
  getWorldLevel(): number {
    const known = [this.of(), ...this.states.values()].find(({ status }) => status !== null);
    return known?.status?.world_level ?? 0;
  }

  // ---- the time of day ----

  /** Seconds until today's ranking is rewarded: -1 before the war's hours and on days without it, -2 afterwards. */
  refreshTimeOf(war: WarTypeVO): number {
    return this.untilToday(war, war.war_end_time);
  }

  /** Seconds until today's truce: -1 before the war's hours and on days without it, -2 afterwards. */
  get restTime(): number {
    return this.restTimeOf(this.typeVo);
  }

  restTimeOf(war: WarTypeVO): number {
    return this.untilToday(war, war.war_truce_time);
  }

  private untilToday(war: WarTypeVO, end: string): number {
    const isAhead = secondsAhead(war) > 0 && !this.getIsStart(war.warType);
    return isAhead ? -1 : untilHour(war, end);
  }

  // ---- scores, and what they bring ----

  /** The goals of a kind, those that wait first. */
  getScoreCfgByType(kind: number, warType = this.warType): cfg_wars_score_reward[] {
    const rows = [...typeOf(warType).scoreRewardCfg.values()].filter(
      ({ type }) =>
        (type === CsgdWarDataCenter.CSGD_WAR_SCORE_SOLO) === (kind === CsgdWarDataCenter.CSGD_WAR_SCORE_SOLO),
    );
    const isClaimed = ({ type, id }: cfg_wars_score_reward) => (this.isClaimed(type, id, warType) ? 1 : 0);
    return rows.sort((one, other) => isClaimed(one) - isClaimed(other) || one.id - other.id);
  }

  /** The player's own score, or that of his legion. */
  scoreOf(kind: number, warType = this.warType): number {
    const { scores } = this.of(warType);
    return (kind === CsgdWarDataCenter.CSGD_WAR_SCORE_SOLO ? scores?.score : scores?.family_score) ?? 0;
  }

  isClaimed(kind: number, id: number, warType = this.warType): boolean {
    const { claims } = this.of(warType);
    const list = kind === CsgdWarDataCenter.CSGD_WAR_SCORE_SOLO ? claims?.fetch_list : claims?.family_fetch_list;
    return list?.includes(id) ?? false;
  }

  /** Only members with enough points of their own may take the rewards of their legion. */
  checkSoloScoreCanGetFamilyReward(warType = this.warType): boolean {
    return (this.of(warType).scores?.max_score ?? 0) >= typeOf(warType).reward_receive_limit;
  }

  isCanGetScoreRewardById({ type, id, score }: cfg_wars_score_reward, warType = this.warType): boolean {
    const hasShare = type === CsgdWarDataCenter.CSGD_WAR_SCORE_SOLO || this.checkSoloScoreCanGetFamilyReward(warType);
    return hasShare && !this.isClaimed(type, id, warType) && this.scoreOf(type, warType) >= score;
  }

  /** Whether the war goes on and the player's legion may fight in it. */
  isTakingPart(warType: number): boolean {
    return this.getIsStart(warType) && DataCenter.isking_family;
  }

  /** Sets the red points of a war. There are none while it isn't fought. */
  checkRed(warType: number): void {
    const { panelEvent, RED_SCORE_SOLO, RED_SCORE_FAMILY, RED_DAILY_GIFT } = typeOf(warType);
    const { isStart, claims } = this.of(warType);
    const mark = (redId: number, count: number, isOffered = this.isTakingPart(warType)) =>
      RedPointMgr.ins.SetRedData(panelEvent, redId, isOffered ? count : 0);
    const waits = (kind: number) =>
      this.getScoreCfgByType(kind, warType).some((row) => this.isCanGetScoreRewardById(row, warType)) ? 1 : 0;
    mark(RED_SCORE_SOLO, waits(CsgdWarDataCenter.CSGD_WAR_SCORE_SOLO));
    mark(RED_SCORE_FAMILY, waits(CsgdWarDataCenter.CSGD_WAR_SCORE_FAMILY));
    // The daily gift is for players of all legions: they take it in the lobby of the wars.
    mark(RED_DAILY_GIFT, claims && !claims.get_daily_gift ? 1 : 0, isStart);
    for (const redId of cityReds) mark(redId, WarState.of(warType).ripeCities);
  }

  checkAllRed(): void {
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) this.checkRed(warType);
  }

  /** Clears what the former legion of the player has reached. */
  leaveLegion(): void {
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) {
      const { scores } = this.of(warType);
      if (scores) scores.family_score = 0;
      WarState.of(warType).familyCities = [];
    }
  }

  // ---- what is announced ----

  /**
   * Shows the poster of each war that is about to begin, once per login. There are none before there is an emperor, or
   * when a merge of servers is announced.
   */
  loginAdTips(): void {
    if (hooks.fights.isInFight || !warsHooks.kingWar.king_family?.family_id || DataCenter.instance.mergeTime > 0)
      return;
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) {
      const state = this.of(warType);
      if (state.isAnnounced || !isToBeAnnounced(typeOf(warType))) continue;
      state.isAnnounced = true;
      // Right after the login, letters and other things come first.
      whenAtRest(state, () => {
        if (CsgdWarDataCenter.instance !== this) return;
        PopUpWindows.showInTurn(ModuleCommand.OPEN_CSGD_WAR_ABDIALOG, warType);
      });
    }
  }

  // ---- the gate ----

  /** Whether the player may enter a war. If not, he is told why. */
  checkJoinCsgdWar(warType: number, closeEvent: EventName = ''): boolean {
    const war = this.getTypeVo(warType);
    if (!war || !SystemAccess.isSysOpen(war.panelEvent)) return false;
    if (!warsHooks.kingWar.king_family?.family_id) {
      TipsUtil.showTips(`没有皇帝军团，无法进入${war.showName}`);
      return false;
    }
    if (!DataCenter.isking_family) {
      tellOfEmperors(war.showName, closeEvent);
      return false;
    }
    if (!this.getIsStart(warType)) TipsUtil.showTips(reasonToWait(war, this.getWarState(warType)));
    return this.getIsStart(warType);
  }

  /** Shows what the scores of a war have brought, if some of it waits: its icon has called the player for that. */
  openWaitingScores(panelId: number): boolean {
    const war = CsgdWarDataCenter.WAR_TYPE_LIST.map(typeOf).find(({ panelEvent }) => panelEvent === panelId);
    const redIds = war ? [war.RED_SCORE_SOLO, war.RED_SCORE_FAMILY] : [];
    if (!war || !redIds.some((redId) => RedPointMgr.ins.IsCheckRedPoint(panelId, redId))) return false;
    this.warType = war.warType;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_SCORE_DIALOG, null);
    return true;
  }

  /** Shows a war's map, if the player may enter it. */
  OpenCsgdWar(warType: number, closeEvent: EventName = ''): boolean {
    if (!this.checkJoinCsgdWar(warType, closeEvent)) return false;
    if (closeEvent) DispatchManager.dispatchEvent(closeEvent);
    const { type: vo, bornCityId: city_id } = WarState.of(warType);
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_SCENE_DIALOG, { city_id, vo });
    return true;
  }
}

const { RED_CITY, RED_CITY_RAWARD, RED_CAMP } = CsgdWarDataCenter;
const cityReds = [RED_CITY, RED_CITY_RAWARD, RED_CAMP];

/** Explains that only the emperor's legion fights in these wars, and offers the list of legions. */
function tellOfEmperors(warName: string, closeEvent: EventName = ''): void {
  const showLegions = () => {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FAMILY_NOT_JOIN_DIALOG, { isCross: true });
    if (closeEvent) DispatchManager.dispatchEvent(closeEvent);
  };
  const text = `您所在的军团不是皇城军团，不能参加${warName}`;
  TipsUtil.showDialog(null, text, '提示', showLegions, { okName: '军团列表' });
}

/** Sub id of the opening rule for a war's announcement, which comes before the war itself is open. */
const announcement = 1;

function isToBeAnnounced(war: WarTypeVO): boolean {
  if (!SystemAccess.isOpen(war.panelEvent, announcement)) return false;
  const { openDays = 0 } = ConfigManager.getSysOpenLvConfig(war.panelEvent) ?? {};
  const today = roleState.originalOpenedDay;
  return today < openDays ? today >= openDays - announcedAhead() : announcedPeriod(war) !== undefined;
}

function reasonToWait({ showName, open_tips, war_start_time, war_truce_time }: WarTypeVO, phase: number): string {
  const start = beginsAt(war_start_time);
  switch (phase) {
    case CsgdWarPhase.NotStarted:
      return `${showName}目前还未开始,请于${open_tips.replace('开启', '')} ${start}点后再进入`;
    case CsgdWarPhase.Truce:
      return `${showName}目前处于休战期，请于${start}-${endsAt(war_truce_time)}时间段再进入`;
    case CsgdWarPhase.TooFewServers:
      return '由于服务器数量不足，无法开启跨服战';
    default:
      return '暂未开启';
  }
}

for (const warType of crossServerWars) {
  const { RANK_KEY_WAR_SOLE } = warTraits(warType);
  rankHooks.liveValues.set(RANK_KEY_WAR_SOLE, () => CsgdWarDataCenter.instance.of(warType).scores?.score);
}

/** Seconds until a time of today: -1 before the war's hours, -2 afterwards. `end` 0:00 means the end of the day. */
function untilHour({ war_start_time }: WarTypeVO, end: string): number {
  const [hour = 0, minute = 0] = clockOf(end).map(Number);
  const [start = 0] = clockOf(war_start_time).map(Number);
  if (DateUtil.getNowDate().getHours() < start) return -1;
  return secondsUntil(DateUtil.getDateStartTime() + (hour || 24) * secondsPerHour + minute * 60) || -2;
}
