import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { type p_payment_shop_item, p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { fetchMission, isReady, MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_hero_rollcall_gift_buf_tos,
  m_hero_rollcall_gift_info_tos,
  type p_hero_rollcall,
  type p_hero_rollcall_gift,
} from './heroRollCallMessages.ts';

const { HERO_ROLLCALL } = PanelEventConstants;

// The server tells of one plan in a message of its own, and of all plans in a list of records: both have these fields.
export type PlanState = Pick<p_hero_rollcall, 'plan_id' | 'stage' | 'skin_gift'>;
export type PlanPacks = Pick<p_hero_rollcall_gift, 'plan_id' | 'list'>;

/** Kinds of packs that are offered beside the missions. */
export const PackKind = { Starter: 2, Stars: 3 } as const;

/** The roll call of heroes: for each of them some stages of missions, packs, and at last a skin. */
export class HeroRollCallDataCenter {
  static readonly news = [
    ModuleCommand.UPDATE_HERO_ROLLCALL_TASK_INFO,
    ModuleCommand.UPDATE_HERO_ROLLCALL_GIFT_INFO,
    `${ModuleCommand.SIMP_MISSION_LIST}${MissionConst.MISSION_TYPE_HERO_ROLLCALL}`,
    `${ModuleCommand.SIMP_MISSION_UPDATE}${MissionConst.MISSION_TYPE_HERO_ROLLCALL}`,
  ];

  static get instance(): HeroRollCallDataCenter {
    return perRole(HeroRollCallDataCenter);
  }

  /** The missions of all plans and stages. */
  task_list: readonly p_simp_mission[] = [];
  /** The stage that each plan is in, and its skin stages whose skins are taken; by plan. */
  readonly info = new Map<number, PlanState>();
  private readonly gift_info = new Map<number, readonly p_payment_shop_item[]>();

  // ---- requests ----

  readonly m_hero_rollcall_gift_info_tos = request(m_hero_rollcall_gift_info_tos, 'plan_id');
  readonly m_hero_rollcall_gift_buf_tos = request(m_hero_rollcall_gift_buf_tos, 'plan_id', 'item_id');

  m_simp_mission_fetch_tos(id: number): void {
    fetchMission(MissionConst.MISSION_TYPE_HERO_ROLLCALL, id);
  }

  // ---- what the server says ----

  setStageInfo(plans: readonly PlanState[]): void {
    for (const plan of plans) this.info.set(plan.plan_id, plan);
  }

  setGiftInfo(plans: readonly PlanPacks[]): void {
    for (const { plan_id, list } of plans) this.gift_info.set(plan_id, list);
  }

  setTaskList(mission: p_simp_mission): void {
    this.task_list = [...this.task_list.filter(({ id }) => id !== mission.id), mission];
  }

  // ---- plans ----

  isSysOpen(planId: number): boolean {
    const { open_days = 0 } = ConfigManager.cfg_hero_rollcall_planCache.get(planId) ?? {};
    return SystemAccess.isOpen(HERO_ROLLCALL) && roleState.serverOpenedDay >= open_days;
  }

  /** The newest plan that is open; 1 when none is. */
  getShowPlanId(): number {
    const open = [...ConfigManager.cfg_hero_rollcall_planCache.keys()].filter((planId) => this.isSysOpen(planId));
    return Math.max(1, ...open);
  }

  getCurStage(planId: number): number {
    return this.info.get(planId)?.stage || 1;
  }

  /** All plans: first the open ones, the newest in front, then those to come. */
  get plans(): ConfigManager.cfg_hero_rollcall_plan[] {
    const isOpen = ({ open_days }: ConfigManager.cfg_hero_rollcall_plan) => open_days <= roleState.serverOpenedDay;
    const plans = [...ConfigManager.cfg_hero_rollcall_planCache.values()].sort((a, b) => a.plan_id - b.plan_id);
    return [...plans.filter(isOpen).reverse(), ...plans.filter((plan) => !isOpen(plan))];
  }

  /** The first plan that a hero has; 0 for none. */
  getPlanIdByHeroId(typeId: number): number {
    return planOf(typeId)?.plan_id ?? 0;
  }

  getGiftIcon1ByHeroId(typeId: number): string {
    const plan = planOf(typeId);
    return plan ? `heroRollCall/${plan.gift_icon1}.png` : '';
  }

  /** Whether a hero belongs to an open plan. */
  isRollCallHero(typeId: number): boolean {
    return this.plans.some(({ plan_id, hero_id }) => hero_id === typeId && this.isSysOpen(plan_id));
  }

  /** Whether a skin can be won in a plan; without `planId`, in any of them. */
  isRollCallHeroSkin(typeId: number, planId = 0): boolean {
    const plans = planId > 0 ? [planId] : this.plans.map(({ plan_id }) => plan_id);
    return plans.some((plan) => ConfigManager.getHeroRollcallSkinTask(plan).some(({ skin_id }) => skin_id === typeId));
  }

  // ---- missions ----

  getTaskInfoById(id: number): p_simp_mission {
    return this.task_list.find((mission) => mission.id === id) ?? new p_simp_mission({ id });
  }

  /** How many missions of a stage have given their rewards. */
  getStageProgress(planId: number, stage: number): number {
    const ids = ConfigManager.getHeroRollcallTaskArray(planId, stage).map(({ id }) => id);
    return ids.filter((id) => this.getTaskInfoById(id).status === MissionStatus.Taken).length;
  }

  isStageComplete(planId: number, stage: number): boolean {
    const { length } = ConfigManager.getHeroRollcallTaskArray(planId, stage);
    return this.task_list.length > 0 && this.getStageProgress(planId, stage) === length;
  }

  getCfg_Hero_Rollcall_Task_Model(planId: number, stage: number) {
    return ConfigManager.cfg_hero_rollcall_task_modelCache.find((row) => {
      const [first = 0, last = 0] = numberList(row.opened_day);
      const isNow = first <= roleState.serverOpenedDay && roleState.serverOpenedDay <= last;
      return row.plan_id === planId && row.stage === stage && isNow;
    });
  }

  getRedPointNum(planId: number): number {
    if (!this.isSysOpen(planId)) return 0;
    const isOfPlan = ({ id }: p_simp_mission) => ConfigManager.cfg_hero_rollcall_taskCache.get(id)?.plan_id === planId;
    return this.task_list.filter((mission) => isReady(mission) && isOfPlan(mission)).length;
  }

  /** Counts the red points of all plans anew. Returns whether there is any. */
  checkApplyRedPoint(): boolean {
    const plans = [...ConfigManager.cfg_hero_rollcall_planCache.keys()];
    for (const planId of plans) RedPointMgr.ins.SetRedData(HERO_ROLLCALL, planId, this.getRedPointNum(planId));
    return plans.some((planId) => this.getRedPointNum(planId) > 0);
  }

  // ---- packs ----

  getGiftInfo(planId: number): readonly p_payment_shop_item[] {
    return this.gift_info.get(planId) ?? [];
  }

  /** The pack to offer beside the missions: the cheapest one, or if several cost as little, the one with stars. */
  fastBuyOf(planId: number): p_payment_shop_item | undefined {
    const packs = this.getGiftInfo(planId);
    const typeOf = ({ item_id }: p_payment_shop_item) =>
      ConfigManager.cfg_hero_rollcall_giftCache.get(item_id)?.gift_type;
    const offers = packs.filter((pack) => typeOf(pack) === PackKind.Starter || typeOf(pack) === PackKind.Stars);
    const [first, second] = offers.toSorted((a, b) => a.price - b.price);
    if (!first || !second) return first ?? packs[0];
    return first.price < second.price ? first : (offers.findLast((pack) => typeOf(pack) === PackKind.Stars) ?? first);
  }

  // ---- skins ----

  getFetchSkinGift(planId: number): readonly number[] {
    return this.info.get(planId)?.skin_gift ?? [];
  }

  /** The skin stage that the player is working on; 0 for none. */
  getCurSkinStage(planId: number): number {
    const today = roleState.serverOpenedDay;
    const taken = this.getFetchSkinGift(planId);
    const start = ConfigManager.cfg_hero_rollcall_skin_start_dayCache.get(planId) ?? Number.POSITIVE_INFINITY;
    if (today < start) return 0;
    const next = ConfigManager.getHeroRollcallSkinTask(planId).find(
      ({ pre_stage, stage, time }) =>
        (!pre_stage || taken.includes(pre_stage)) && !taken.includes(stage) && today <= (numberList(time)[1] ?? 0),
    );
    return next?.stage ?? 0;
  }

  isRollCallFetchSkin(planId: number, stage: number): boolean {
    return this.getFetchSkinGift(planId).includes(stage);
  }

  /** Whether the skin of a stage is earned, and waits to be taken. */
  isRollCallCanFetchSkin(planId: number, stage: number): boolean {
    const row = ConfigManager.cfg_hero_rollcall_skin_taskCache.get(planId)?.get(stage);
    if (!row || this.isRollCallFetchSkin(planId, stage)) return false;
    const current = this.getCurStage(planId);
    const isEarned = current > row.limit || this.isStageComplete(planId, current);
    const isNext = !row.pre_stage || this.isRollCallFetchSkin(planId, row.pre_stage);
    return isEarned && isNext && roleState.serverOpenedDay <= this.lastDayOf(planId, stage);
  }

  /** The last day of a skin stage. */
  lastDayOf(planId: number, stage: number): number {
    return numberList(ConfigManager.cfg_hero_rollcall_skin_taskCache.get(planId)?.get(stage)?.time ?? '')[1] ?? 1;
  }
}

const planOf = (heroId: number) =>
  [...ConfigManager.cfg_hero_rollcall_planCache.values()].find(({ hero_id }) => hero_id === heroId);
