import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { has } from '#modules/items/bag/canPay';
import { isReady } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ActivityShopDataCenter } from '../activity/ActivityShopDataCenter.ts';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { m_hunt_activity_fetch_tos, type m_hunt_activity_info_toc } from './huntActivityMessages.ts';

const { HUNT_ACT } = ActBigType;
const { HUNT_TAB_10201, HUNT_TAB_10202, HUNT_TAB_10203, HUNT_TAB_10204 } = ActSubType;

/** The shops of the hunt, by their tabs. */
export const huntShops: Readonly<Record<number, number>> = { [HUNT_TAB_10201]: 1001, [HUNT_TAB_10204]: 1002 };
export const BoxState = { Closed: 1, Open: 2 } as const;

/** Stands for all boxes in a request. */
const everyBox = 999;
const newSet = 0;

/** The hunt, in the theme that runs now. */
export class HuntActivityDataCenter {
  static readonly news = [ModuleCommand.UPDATE_HUNT_ACTIVITY];

  static get instance(): HuntActivityDataCenter {
    return perRole(HuntActivityDataCenter);
  }

  /** When the hunt ends, in server seconds, as the last of its tabs has told. */
  endTime = 0;
  private readonly infos = new Map<number, m_hunt_activity_info_toc>();

  setInfo(info: m_hunt_activity_info_toc): void {
    this.infos.set(info.type, info);
    this.endTime = info.time;
  }

  getInfo(subType: number): m_hunt_activity_info_toc | undefined {
    return this.infos.get(subType);
  }

  get missions(): readonly p_simp_mission[] {
    return this.getInfo(HUNT_TAB_10202)?.info.mission_list ?? [];
  }

  // ---- boxes ----

  get boxes() {
    return [...(this.getInfo(HUNT_TAB_10203)?.info.box_list.box_list ?? [])].sort((a, b) => a.key - b.key);
  }

  /** What another set of boxes costs. */
  get resetCost() {
    return this.getInfo(HUNT_TAB_10203)?.info.box_list.box_reset_cost;
  }

  get isAllOpen(): boolean {
    return this.boxes.length > 0 && this.boxes.every(({ three }) => three === BoxState.Open);
  }

  private get canReset(): boolean {
    const { resetCost: cost } = this;
    return this.isAllOpen && cost !== undefined && has(cost.type_id, cost.num);
  }

  /** Whether the boxes call for the player: some are closed, or he can pay for new ones. */
  get isBoxWaiting(): boolean {
    return this.boxes.length > 0 && (!this.isAllOpen || this.canReset);
  }

  // ---- requests ----

  askFor(subType: number): void {
    if (subType in huntShops) ActivityShopDataCenter.instance.activity_shop_info_tos(HUNT_ACT, subType);
    else TimeActivityDataCenter.instance.m_activity_info_tos(HUNT_ACT, subType);
  }

  private readonly fetch = request(m_hunt_activity_fetch_tos, 'type', 'id', 'param', 'num');

  takeMission(id: number): void {
    this.fetch(HUNT_TAB_10202, id, 0, 1);
  }

  openBox(key: number): void {
    this.fetch(HUNT_TAB_10203, key, 0, 1);
  }

  openAllBoxes(): void {
    this.openBox(everyBox);
  }

  resetBoxes(): void {
    this.openBox(newSet);
  }

  // ---- red points ----

  /** Sets the red points of the hunt. From parts that are over, nothing can be taken any more. */
  checkRedPoints(): void {
    const { instance: shops } = ActivityShopDataCenter;
    const open = TimeActivityDataCenter.instance.getActList(HUNT_ACT);
    const theme = this.getInfo(HUNT_TAB_10203)?.theme_type ?? 0;
    const icon = Number(ConfigManager.cfg_hunt_activity_iconCache.get(theme)?.icon ?? 0);
    const waiting: [subType: number, count: number][] = [
      ...Object.entries(huntShops).map(([tab, shop]): [number, number] => [
        Number(tab),
        shops.getShopCanFreeFetchNum(HUNT_ACT, Number(tab), shop),
      ]),
      [HUNT_TAB_10202, Number(this.missions.some(isReady))],
      [HUNT_TAB_10203, Number(this.isBoxWaiting)],
    ];
    // The icon that leads to the hunt has the same red points.
    for (const panel of icon ? [HUNT_ACT, icon] : [HUNT_ACT]) {
      for (const [subType, count] of waiting) {
        RedPointMgr.ins.SetRedData(panel, subType, open.includes(subType) ? count : 0);
      }
    }
    if (icon) RedPointMgr.ins.SetRedData(icon, 0, open.includes(HUNT_TAB_10203) && this.canReset);
  }
}
