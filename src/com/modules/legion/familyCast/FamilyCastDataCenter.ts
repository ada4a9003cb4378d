import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { rankHooks } from '#modules/people/rank/rankHooks';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import {
  m_family_cast_box_tos,
  m_family_cast_do_tos,
  m_family_cast_fetch_tos,
  type m_family_cast_info_toc,
  m_family_cast_info_tos,
  type m_family_cast_role_toc,
  m_family_cast_role_tos,
  type p_family_cast_box,
  type p_family_cast_fetch,
  type p_family_cast_pos,
} from './familyCastMessages.ts';

/** What a tap on a part of the statue does. */
export const PosState = { Castable: 0, RewardWaits: 1, Ahead: 2, Highest: 3 } as const;

/** The `status` of a box that somebody has opened. */
export const opened = 1;

/** The parts of the statue. */
export const positions = [1, 2, 3, 4, 5, 6] as const;

const castNames = ['未铸成', '青铜', '白银', '黄金', '白金', '玄铁', '赤金'];
/** An item of the quick shop that is sometimes given away: some free stones. */
const freeItem = 12000038;
const firstRow = 0;

/** The statue that the legion casts by day, and that shows its boxes in the evening. */
export class FamilyCastDataCenter {
  static readonly news = [ModuleCommand.UPDATE_FAMILY_CAST_INFO, ModuleCommand.ON_FAMILY_CAST_ROLE_TOC];

  static get instance(): FamilyCastDataCenter {
    return perRole(FamilyCastDataCenter);
  }

  cast_level = 0;
  cast_pos_list: readonly p_family_cast_pos[] | null = null;
  cast_box_list: readonly p_family_cast_box[] | null = null;

  /** How many stones the player has spent today, and how much he has contributed to the statue. */
  costNum = 0;
  contribute = 0;
  free_times = 0;
  private cast_pos_fetch_list: readonly p_family_cast_fetch[] = [];

  // ---- requests: the server answers with new states ----

  readonly m_family_cast_info_tos = request(m_family_cast_info_tos);
  readonly m_family_cast_role_tos = request(m_family_cast_role_tos);
  readonly m_family_cast_do_tos = request(m_family_cast_do_tos, 'pos', 'cost_num', 'multiple');
  readonly m_family_cast_box_tos = request(m_family_cast_box_tos, 'box_id');
  private readonly fetch = request(m_family_cast_fetch_tos, 'pos', 'is_all');

  m_family_cast_fetch_tos(pos: number, isAll = false): void {
    this.fetch(pos, isAll);
  }

  // ---- rules ----

  /** The first row of the table, which also has the rules for every cast. */
  get rules() {
    return ConfigManager.cfg_family_cast_posCache.get(firstRow);
  }

  get cast_type_id(): number {
    return this.rules?.cost_item ?? 0;
  }

  get max_cast_num(): number {
    return this.rules?.max_num ?? 30;
  }

  get max_cast_level(): number {
    return Math.max(0, ...ConfigManager.cfg_family_cast_levelCache.keys());
  }

  get castIcon(): string {
    return UrlConfig.getGoodsIconByTypeId(this.cast_type_id);
  }

  get stones(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(this.cast_type_id);
  }

  get isStoneFree(): boolean {
    return ShopDataCenter.instance.free_items.includes(freeItem);
  }

  /** Shown where stones are sold, so that nobody buys more than he can use today. */
  get usedToday(): string {
    return `今日已消耗铸造石：${this.costNum}/${this.max_cast_num}`;
  }

  getCastNameByLevel(level: number): string {
    return castNames[level] || castNames[0];
  }

  // ---- the evening ----

  /** When the statue shows itself today, in server seconds. */
  get castShowTime(): number {
    return DateUtil.GetTodaySecondsTime('20:00:00');
  }

  get castEndTime(): number {
    return DateUtil.GetTodaySecondsTime('23:59:59');
  }

  isShowCast(): boolean {
    return this.castShowTime <= roleState.serverTimeSeconds;
  }

  // ---- what the server says ----

  setInfo({ level, pos_info, box_info }: m_family_cast_info_toc): void {
    this.cast_level = level;
    this.cast_pos_list = pos_info;
    this.cast_box_list = box_info;
  }

  setRole({ cost_num, contribute, free_times, fetch_list }: m_family_cast_role_toc): void {
    this.costNum = cost_num;
    this.contribute = contribute;
    this.free_times = free_times;
    this.cast_pos_fetch_list = fetch_list;
  }

  // ---- parts of the statue ----

  getCastPosInfoByPos(wanted: number): p_family_cast_pos | undefined {
    return this.cast_pos_list?.find(({ pos }) => pos === wanted);
  }

  getPosState(pos: number): number {
    const level = this.getCastPosInfoByPos(pos)?.level;
    if (level === undefined) return PosState.Castable;
    const fetched = this.cast_pos_fetch_list.find((record) => record.pos === pos)?.fetch_level;
    if (fetched === undefined) return level > 0 && level >= this.cast_level ? PosState.RewardWaits : PosState.Castable;
    if (!ConfigManager.cfg_family_cast_posCache.has(level)) return PosState.Castable;
    if (fetched < level) return PosState.RewardWaits;
    if (level >= this.max_cast_level) return PosState.Highest;
    return level <= this.cast_level ? PosState.Castable : PosState.Ahead;
  }

  /** Whether the player can cast. Free casts don't count for the daily limit of stones. */
  get canCast(): boolean {
    return this.free_times > 0 || (this.stones > 0 && this.costNum < this.max_cast_num);
  }

  /**
   * Whether a part of the statue has a red point. One of the highest level can still be cast, but only free casts are worth
   * one.
   */
  isCalling(pos: number): boolean {
    const state = this.getPosState(pos);
    if (state === PosState.Highest) return this.free_times > 0;
    return state === PosState.RewardWaits || (state === PosState.Castable && this.canCast);
  }

  get hasReward(): boolean {
    return positions.some((pos) => this.getPosState(pos) === PosState.RewardWaits);
  }

  // ---- red point ----

  updateRedPoint(): void {
    const { SUB_ID_FAMILY_CAST } = FamilyDataCenter;
    const waiting = this.isShowCast() ? this.boxesWaiting : this.castsWaiting;
    RedPointMgr.ins.SetRedData(PanelEventConstants.FAMILY, SUB_ID_FAMILY_CAST, DataCenter.myFamilyId > 0 ? waiting : 0);
  }

  /** 1 if the player can still open a box today: each member gets one, as long as there are any. */
  private get boxesWaiting(): number {
    const boxes = this.cast_box_list ?? [];
    const hasOpened = boxes.some(({ role_id }) => role_id > 0 && role_id === roleState.myRoleID);
    return Number(!hasOpened && boxes.some(({ status }) => status !== opened));
  }

  private get castsWaiting(): number {
    return Number(positions.some((pos) => this.isCalling(pos))) + Number(this.isStoneFree);
  }
}

rankHooks.figures.set(RankKeys.RANK_KEY_FAMILY_CAST, (row) => [
  `铸像进度：${row.getOther_vals(1)}`,
  FamilyCastDataCenter.instance.getCastNameByLevel(Number(row.getOther_vals(0))),
]);
rankHooks.figures.set(RankKeys.RANK_KEY_FAMILY_MEMBER_CAST, (row) => [
  `铸造消耗：${row.getEntityExt(1)}`,
  `铸造贡献：${row.getEntityExt(0)}`,
]);
