/*
 * Keeps the state of the spring festival and works out from it what can be done, taken or
 * afforded. SpringShopController writes the info, gifts, riddles and missions; getters derive
 * phase and end time from act_status and the times in the info. The red point checks combine these
 * with the bag and the activity shop and report a count for each page. Gifts and missions are kept
 * by sub type, so parts do not overwrite each other.
 */
import { bracedGoods } from '#core/config/cells';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import type { p_activity_exam, p_score_gift, p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { fightHooks } from '#modules/campaign/fight/fightHooks';
import { has } from '#modules/items/bag/canPay';
import { isReady } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ActivityShopDataCenter } from '../activity/ActivityShopDataCenter.ts';
import { m_activity_fetch_tos } from '../activity/activityMessages.ts';
import { SpringShopConsts, SpringShops } from './SpringShopConsts.ts';
import { canSign, daysOf, type SpringShopSignItemVo } from './SpringShopSignItemVo.ts';
import {
  type m_spring_act_exam_answer_toc,
  type m_spring_act_exam_list_toc,
  type m_spring_act_gift_toc,
  type m_spring_act_info_toc,
  m_spring_act_op_tos,
} from './springShopMessages.ts';

const { SPRING_SHOP_ACT: festival } = ActBigType;
const { KEY_DENG_MI, KEY_MISSION_TOTAL, KEY_CHON_ZI } = SpringShopConsts;

/** `act_status` of a festival. */
export const FestivalStatus = { Running: 2, Closing: 3 } as const;

/** How a riddle stands. */
export const RiddleState = { Open: 0, Wrong: 10, Right: 11 } as const;

/** The spring festival: sign-in, riddles, the Nian monster, and what is sold and given for missions. */
export class SpringShopDataCenter {
  // The parts of the festival, by the sub types of their activities; the red points of their pages have the same ids.
  static readonly SUB_TYPE_SPRING_SIGN = ActSubType.SPRING_SIGN;
  static readonly SUB_TYPE_SPRING_MISSION = ActSubType.SPRING_MISSION;
  static readonly SUB_TYPE_SPRING_MARKET = ActSubType.SPRING_MARKET;
  static readonly SUB_TYPE_SPRING_MONSTER = 10805;
  static readonly SUB_TYPE_SPRING_DENG_MI = 10806;
  static readonly SUB_TYPE_SPRING_MISSION_PAY = 10807;
  static readonly SUB_TYPE_SPRING_MISSION_SHOP = ActSubType.SPRING_MISSION_SHOP;

  /** The parts that have a tab of their own. */
  static readonly pages: readonly number[] = [
    SpringShopDataCenter.SUB_TYPE_SPRING_SIGN,
    SpringShopDataCenter.SUB_TYPE_SPRING_MISSION,
    SpringShopDataCenter.SUB_TYPE_SPRING_MONSTER,
    SpringShopDataCenter.SUB_TYPE_SPRING_MARKET,
  ];

  static readonly news = [
    ModuleCommand.UPDATE_SPRING_ACT_INFO,
    ModuleCommand.UPDATE_SPRING_ACT_GIFT,
    ModuleCommand.SPRING_EXAM_INFO,
  ];

  static get instance(): SpringShopDataCenter {
    return perRole(SpringShopDataCenter);
  }

  /**
   * Written only through springInfo, which rebuilds signVos along with it.
   */
  private info: m_spring_act_info_toc | null = null;
  signVos: readonly SpringShopSignItemVo[] = [];
  /** The riddles. */
  exam_info: m_spring_act_exam_list_toc | null = null;
  private readonly gifts = new Map<number, p_score_gift>();
  /** The missions by their sub types: those for gold that was spent, and those for money. */
  private readonly missions = new Map<number, readonly p_simp_mission[]>();

  // ---- the festival ----

  get springInfo(): m_spring_act_info_toc | null {
    return this.info;
  }

  set springInfo(info: m_spring_act_info_toc | null) {
    this.info = info;
    // The sign-in days are derived data: they are rebuilt with each info and emptied when it is
    // gone, so they cannot outlive it.
    this.signVos = info ? daysOf(info) : [];
  }

  /** When the festival ends, or when it closes for good if it has ended; in server seconds, 0 without a festival. */
  get endTime(): number {
    const time = this.info?.end_time;
    if (!time) return 0;
    return this.isClosing ? time.close_time : time.end_time;
  }

  /**
   * False as well while no info has arrived, which keeps the red points that depend on it off
   * until then.
   */
  get isBegin(): boolean {
    return this.info?.end_time.act_status === FestivalStatus.Running;
  }

  /** Whether the festival is over, but what was won can still be taken. */
  get isClosing(): boolean {
    return this.info?.end_time.act_status === FestivalStatus.Closing;
  }

  /** Whether the festival has closed for good, and nothing can be taken any more. */
  get isOver(): boolean {
    const { end_time = 0, close_time = 0 } = this.info?.end_time ?? {};
    // The check for a positive end keeps a festival that is not known yet from counting as over.
    // Taking the later time covers a close_time of 0: with end 1000 and close 1600 it is over from
    // 1600 on, with close 0 from 1000 on.
    return end_time > 0 && Math.max(end_time, close_time) <= roleState.serverTimeSeconds;
  }

  // ---- riddles ----

  /** Stores the result of an answer in the riddle itself, as screens hold that object. */
  updateExamInfo({ remain_auto_times, result }: m_spring_act_exam_answer_toc): void {
    // The remaining automatic answers are updated even if the answered riddle is not in the list.
    if (this.exam_info) this.exam_info.remain_auto_times = remain_auto_times;
    const riddle = this.exam_info?.exam_list.find(({ id }) => id === result.id);
    if (!riddle) return;
    const { select, answer } = result;
    // An answer without rewards leaves those the riddle already had, rather than emptying them.
    const rewards = result.rewards.length > 0 ? result.rewards : riddle.rewards;
    Object.assign(riddle, { select, answer, rewards });
  }

  static getDengStatus({ select, answer }: p_activity_exam): number {
    // A select of 0 or less means no answer was given yet. It has to be tested first, or an open
    // riddle would be compared with its answer and come out as wrong.
    if (select <= 0) return RiddleState.Open;
    return select === answer ? RiddleState.Right : RiddleState.Wrong;
  }

  // ---- gifts for scores ----

  setActGift({ act_type, score_gift }: m_spring_act_gift_toc): void {
    this.gifts.set(act_type, score_gift);
  }

  getActGift(subType: number): p_score_gift | undefined {
    return this.gifts.get(subType);
  }

  /**
   * Gives 1 if at least one gift is reached and not yet taken, else 0, however many there are.
   * With a score of 50 and gifts at 30 and 60 it is 1, and 0 once the first key is in
   * fetched_gifts. A part without a gift answer has no rewards and gives 0.
   */
  getScoreGiftRedCount(subType: number): number {
    const { score = 0, fetched_gifts = [], rewards = [] } = this.getActGift(subType) ?? {};
    return Number(rewards.some(({ key, val }) => val <= score && !fetched_gifts.includes(key)));
  }

  // ---- missions ----

  getMissions(subType: number): readonly p_simp_mission[] {
    // The same event name is sent by SpringShopController after it has stored a list or a single
    // mission of this type.
    changesWith(`${ModuleCommand.SIMP_MISSION_LIST}${subType}`);
    return this.missions.get(subType) ?? [];
  }

  setMissionList(subType: number, list: readonly p_simp_mission[]): void {
    this.missions.set(subType, list);
  }

  updateMission(subType: number, mission: p_simp_mission): void {
    // Swaps in the new state by id and keeps the order. A mission that is not listed is not added,
    // so an update before the first list leaves the list empty.
    const changed = this.getMissions(subType).map((known) => (known.id === mission.id ? mission : known));
    this.setMissionList(subType, changed);
  }

  // ---- requests ----

  m_spring_act_op_tos(act_type: number, op_type: number, id1 = 0, id2 = 0): void {
    send(new m_spring_act_op_tos({ act_type, op_type, id1, id2 }));
  }

  /**
   * Missions are claimed through the general activity request, under the festival's big type, and
   * not through the festival's own operation message.
   */
  takeMission(type: number, id: number): void {
    send(new m_activity_fetch_tos({ big_type: festival, type, id }));
  }

  // ---- the monster ----

  /** What a fight against the Nian monster costs. */
  static get fightCost() {
    // Takes the first entry of the constant; with no entry the cost is undefined, and canFight is
    // then false.
    return bracedGoods(MiscConst.spring_activity_boss_cost)[0];
  }

  get canFight(): boolean {
    const { fightCost } = SpringShopDataCenter;
    return fightCost !== undefined && has(fightCost.typeId, fightCost.num);
  }

  // ---- red points ----

  checkAllRedPoints(): void {
    this.checkSignInfoRedPoint();
    this.checkMonsterRedPoint();
    this.checkMissionInfoRedPoint();
    this.checkMarketRedPoint();
  }

  private checkSignInfoRedPoint(): void {
    const { SUB_TYPE_SPRING_SIGN: page } = SpringShopDataCenter;
    // Signing in counts only while the festival runs, but gifts count in the closing phase too.
    // Two open days and a ready gift give 3 while it runs and 1 while it closes.
    const days = this.isBegin ? this.signVos.filter(canSign).length : 0;
    setRed(page, days + this.getScoreGiftRedCount(page));
  }

  private checkMonsterRedPoint(): void {
    const { SUB_TYPE_SPRING_MONSTER: page } = SpringShopDataCenter;
    // An affordable fight adds 1, no matter how many fights the bag could pay for.
    setRed(page, Number(this.isBegin && this.canFight) + this.getScoreGiftRedCount(page));
  }

  private checkMissionInfoRedPoint(): void {
    const { SUB_TYPE_SPRING_MISSION: page } = SpringShopDataCenter;
    // Uses the same test for an unanswered riddle as getDengStatus, so the two must change
    // together.
    const open = this.isBegin ? (this.exam_info?.exam_list ?? []).filter(({ select }) => select <= 0).length : 0;
    setRed(KEY_DENG_MI, open);
    // The tab includes its inner riddle page: 3 open riddles and a ready gift show 3 on the inner
    // page and 4 on the tab.
    setRed(page, open + this.getScoreGiftRedCount(page));
  }

  /**
   * Nothing here depends on isBegin, so ready missions count whatever the phase.
   */
  private checkMarketRedPoint(): void {
    const center = SpringShopDataCenter;
    const ready = (subType: number) => this.getMissions(subType).filter(isReady).length;
    const spent = ready(center.SUB_TYPE_SPRING_MISSION);
    // Paid missions are reduced to 0 or 1, unlike the others, which count one by one.
    const paid = Number(ready(center.SUB_TYPE_SPRING_MISSION_PAY) > 0);
    const { instance: shops } = ActivityShopDataCenter;
    const free = shops.getShopCanFreeFetchNum(festival, center.SUB_TYPE_SPRING_MARKET, SpringShops.Market);
    setRed(KEY_MISSION_TOTAL, spent);
    setRed(KEY_CHON_ZI, paid);
    // The tab sums its inner pages and the free goods of the market: 2 missions for spending, 3
    // paid ones and 1 free item give 2 + 1 + 1 = 4.
    setRed(center.SUB_TYPE_SPRING_MARKET, spent + paid + free);
  }
}

/**
 * Tabs and inner pages share one panel here, so the small keys of SpringShopConsts must stay
 * distinct from the sub type ids.
 */
const setRed = (page: number, count: number) =>
  RedPointMgr.ins.SetRedData(PanelEventConstants.SPRING_SHOP, page, count);

// Set as this module loads, without needing an instance of the class.
fightHooks.pages.springMonster = () => SpringShopDataCenter.SUB_TYPE_SPRING_MONSTER;
