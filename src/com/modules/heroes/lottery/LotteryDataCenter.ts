import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState, secondsUntil } from '#core/roleState';
import { has } from '#modules/items/bag/canPay';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { daysToCamp, nations } from './camps.ts';
import { DrawKinds } from './DrawKinds.ts';
import { LotterySettingType } from './LotterySettingType.ts';
import {
  m_lottery_info_tos,
  m_lottery_score_fetch_tos,
  m_lottery_start_tos,
  m_lottery_wish_info_tos,
  m_lottery_wish_tos,
  m_option_lottery_info_tos,
  m_option_lottery_start_tos,
  type p_lottery_free_info,
  type p_lottery_info,
} from './lotteryMessages.ts';

const { VIEW_TYPE_HIGH, VIEW_TYPE_NATION } = DrawKinds;

/** How often a draw must bring something rare, seen from now. */
export interface Pity {
  readonly row: ConfigManager.cfg_lottery_times;
  /** Draws to the next such draw, and to the last one of the cycle. */
  readonly left: number;
  readonly leftInCycle: number;
  readonly isLast: boolean;
}

/** Recruitment as the server last told it, and what its screens ask about it. */
export class LotteryDataCenter extends DrawKinds {
  static readonly news = [
    ModuleCommand.UPDATE_LOTTERY_INFO,
    ModuleCommand.LOTTERY_START_TOC,
    ModuleCommand.UPDATE_LOTTERY_WISH_INFO,
    ModuleCommand.UPDATE_THOUSAND_LOTTERY_INFO,
  ];

  static get instance(): LotteryDataCenter {
    return perRole(LotteryDataCenter);
  }

  /** The score of all kinds of draws together. */
  lottery_score = 0;
  /** The boxes that the player has opened. */
  fetched_scores: readonly number[] = [];
  thousand_lottery_round = 0;
  /** Draws left in the thousand recruit. */
  thousand_lottery_rest_num = 0;
  thousand_lottery_list: readonly p_lottery_info[] = [];

  /** Draws made, by kind; null until the server has told them. */
  private times: Map<number, number> | null = null;
  private readonly freeDraws = new Map<number, p_lottery_free_info>();
  private readonly wishes = new Map<number, p_kv[]>();

  // ---- costs ----

  /** What a kind's draws cost; 0 for nothing. */
  costItemOf(lotteryType: number): number {
    const row = ConfigManager.cfg_lottery_extCache.get(lotteryType);
    return row ? (numberList(row.cost_10)[0] ?? 0) : 0;
  }

  /** Whether the quick shop gives away some of an item now. */
  hasGift(typeId: number): boolean {
    return ShopDataCenter.instance.free_items.includes(typeId);
  }

  // ---- draws made and free draws ----

  setLotteryTimesInfo(list: readonly p_kv[]): void {
    this.times ??= new Map();
    for (const { key, val } of list) this.times.set(key, val);
  }

  addLotteryTimesByType(lotteryType: number, num: number): void {
    this.times?.set(lotteryType, this.getLotteryTimesByType(lotteryType) + num);
  }

  getLotteryTimesByType(lotteryType: number): number {
    return this.times?.get(lotteryType) ?? 0;
  }

  setFreeLotteryTimesInfo(list: readonly p_lottery_free_info[]): void {
    for (const info of list) this.freeDraws.set(info.lottery_type, info);
  }

  freeDrawsLeft(lotteryType: number): number {
    const { max_times = 0, lottery_times = 0 } = this.freeDraws.get(lotteryType) ?? {};
    return Math.max(0, max_times - lottery_times);
  }

  /** The seconds until the free draws of a kind come back; 0 while there are some. */
  secondsToFreeDraw(lotteryType: number): number {
    const info = this.freeDraws.get(lotteryType);
    if (!info?.max_times || this.freeDrawsLeft(lotteryType) > 0) return 0;
    return secondsUntil(info.next_reset_free_time);
  }

  /** The next draw that must bring something rare. */
  getPity(lotteryType: number): Pity | null {
    const rows = [...(ConfigManager.cfg_lottery_timesCache.get(lotteryType) ?? [])].sort((a, b) => a.times - b.times);
    const cycle = rows.at(-1)?.times ?? 0;
    if (!this.times || cycle <= 0) return null;
    const done = this.getLotteryTimesByType(lotteryType) % cycle;
    const row = rows.find(({ times }) => times > done)!;
    return { row, left: row.times - done, leftInCycle: cycle - done, isLast: row.times === cycle };
  }

  // ---- boxes for the score ----

  /** The box that the score fills now; none when all are open. */
  getCurScoreCfg(): ConfigManager.cfg_lottery_score | null {
    return ConfigManager.cfg_lottery_score_list[this.fetched_scores.length] ?? null;
  }

  get isBoxReady(): boolean {
    const box = this.getCurScoreCfg();
    return box !== null && this.lottery_score >= box.score;
  }

  // ---- wishes ----

  setWishHeroList(lotteryType: number, heroList: p_kv[]): void {
    this.wishes.set(lotteryType, heroList);
  }

  /**
   * The wishes of a kind: first those that are still open, then empty slots, and last the heroes that the player has
   * drawn.
   */
  getWishHeroList2(lotteryType: number): readonly p_kv[] {
    const list = this.wishes.get(lotteryType) ?? [];
    const slots = ConfigManager.cfg_lottery_wishCache.get(lotteryType)?.num ?? 0;
    const empty = Array.from({ length: Math.max(0, slots - list.length) }, () => new p_kv());
    return [...list, ...empty].sort((a, b) => a.val - b.val);
  }

  isOpenWish(lotteryType: number, isShowTip = false): boolean {
    const missing = this.drawsBeforeWish(lotteryType);
    const draws = DrawKinds.nationOf(lotteryType) > 0 ? '将军府' : '高级';
    if (missing > 0 && isShowTip) TipsUtil.showTips(`${draws}招募满${missing}次后开启`);
    return missing === 0;
  }

  /** Wishing opens with the draws made; those of all camps count together. */
  drawsBeforeWish(lotteryType: number): number {
    const isCamp = DrawKinds.nationOf(lotteryType) > 0;
    const counted = isCamp ? nations.map(DrawKinds.kindOfNation) : [lotteryType];
    const made = counted.reduce((sum, kind) => sum + this.getLotteryTimesByType(kind), 0);
    return Math.max(0, wishLimitOf(lotteryType) - made);
  }

  // ---- red points ----

  /** Counts what waits for the player on a kind's page. Kinds that the server hasn't told of have nothing. */
  checkRedPointByType(lotteryType: number): number {
    const info = this.freeDraws.get(lotteryType);
    return info ? this.checkRedPoint(info) : 0;
  }

  checkRedPoint(info: p_lottery_free_info): number {
    const viewOf = (one: p_lottery_free_info) => DrawKinds.getViewTypeByLotteryType(one.lottery_type);
    // The camps share a page: it tells of the one where most waits.
    const onPage = [...this.freeDraws.values()].filter((one) => viewOf(one) === viewOf(info));
    const waiting = onPage.map((one) => this.waitingFor(one));
    RedPointMgr.ins.SetRedData(PanelEventConstants.LOTTERY_NORMAL, viewOf(info), Math.max(...waiting));
    return this.waitingFor(info);
  }

  private waitingFor(info: p_lottery_free_info): number {
    const { lottery_type: kind } = info;
    const view = DrawKinds.getViewTypeByLotteryType(kind);
    const costItem = this.costItemOf(kind);
    const fillsBoxes = view === VIEW_TYPE_HIGH || view === VIEW_TYPE_NATION;
    const nation = DrawKinds.nationOf(kind);
    // A camp that opens on a later day has nothing for the player to do.
    const isClosed = nation > 0 && daysToCamp(nation) > 0;
    const calls =
      this.isFreeDrawReady(info) ||
      (costItem > 0 && has(costItem, 10)) ||
      this.hasFreeWishSlot(kind) ||
      (fillsBoxes && this.isBoxReady);
    const isGiftOffered = kind !== DrawKinds.TYPE_LOTTERY_0 && this.hasGift(costItem);
    return isClosed ? 0 : Number(calls) + Number(isGiftOffered);
  }

  private isFreeDrawReady({ lottery_type: kind, last_free_time, cfg_count }: p_lottery_free_info): boolean {
    return this.freeDrawsLeft(kind) > 0 && last_free_time + cfg_count <= roleState.serverTimeSeconds;
  }

  /** When the next free draw of each kind is ready, in server seconds. */
  get freeDrawTimes(): number[] {
    return [...this.freeDraws.values()].map(({ last_free_time, cfg_count }) => last_free_time + cfg_count);
  }

  checkAll(): void {
    for (const kind of this.freeDraws.keys()) this.checkRedPointByType(kind);
  }

  /** Whether a wish can be added. Of the camps, only the chosen one counts. */
  private hasFreeWishSlot(lotteryType: number): boolean {
    const nation = DrawKinds.nationOf(lotteryType);
    if (!this.isOpenWish(lotteryType) || (nation > 0 && nation !== this.chosenNation)) return false;
    return this.getWishHeroList2(lotteryType).some(({ key }) => key <= 0);
  }

  // ---- the chosen camp ----

  /** The nation whose camp the player draws from; 0 before the first choice. */
  get chosenNation(): number {
    return Number(SettingDataCenter.instance.getVal(LotterySettingType.TYPE_LOTTERY_NATION_SELECT)) || 0;
  }

  chooseNation(nation: number): void {
    if (nation === this.chosenNation) return;
    SettingDataCenter.instance.updateSetting(LotterySettingType.TYPE_LOTTERY_NATION_SELECT, nation);
    SettingDataCenter.instance.m_role_setting_tos(LotterySettingType.TYPE_LOTTERY_NATION_SELECT, nation);
  }

  // ---- the thousand recruit ----

  isOpenThousandLottery(): boolean {
    const firstRound = ConfigManager.cfg_option_lotteryCache.get(1);
    return roleState.myLevel >= (firstRound?.min_level ?? 0) && this.hasThousandDraws;
  }

  /** Whether draws are left, or results that the player hasn't chosen from yet. */
  private get hasThousandDraws(): boolean {
    return this.thousand_lottery_rest_num > 0 || this.isStartThousandLottery();
  }

  /** Marks the icon of the thousand recruit while there is something to draw that the player may keep. */
  checkThousandRedPoint(): void {
    const round = ConfigManager.cfg_option_lotteryCache.get(this.thousand_lottery_round);
    const waits = round !== undefined && this.hasThousandDraws && roleState.myLevel >= round.min_level;
    RedPointMgr.ins.SetRedData(PanelEventConstants.THOUSAND_LOTTERY, 0, waits);
  }

  isStartThousandLottery(): boolean {
    return this.thousand_lottery_list.some(({ status }) => status > 0);
  }

  // ---- requests ----

  readonly m_lottery_info_tos = request(m_lottery_info_tos);

  readonly m_lottery_start_tos = request(m_lottery_start_tos, 'lottery_type', 'times_type');

  readonly m_lottery_score_fetch_tos = request(m_lottery_score_fetch_tos, 'lottery_score');
  readonly m_lottery_wish_info_tos = request(m_lottery_wish_info_tos, 'lottery_type');
  readonly m_option_lottery_info_tos = request(m_option_lottery_info_tos);

  readonly m_lottery_wish_tos = request(m_lottery_wish_tos, 'lottery_type', 'hero_type_list');

  readonly m_option_lottery_start_tos = request(m_option_lottery_start_tos, 'op_type', 'pos');
}

/** How many draws the player must have made before he can wish. */
function wishLimitOf(lotteryType: number): number {
  const view = DrawKinds.getViewTypeByLotteryType(lotteryType);
  if (view === VIEW_TYPE_HIGH) return MiscConst.high_lottery_wish_open_limit;
  return view === VIEW_TYPE_NATION ? MiscConst.faction_lottery_wish_open_limit : 0;
}
