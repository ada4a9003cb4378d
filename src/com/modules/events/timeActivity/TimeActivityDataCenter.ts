import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { entryOf } from '#engine/core/entryOf';
import { fightHooks } from '#modules/campaign/fight/fightHooks';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { activityHooks } from '#modules/start/mission/activityHooks';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_activity_info_tos, type p_activity_list } from '../activity/activityMessages.ts';
import { markActivities, unmarkActivities } from './activityRedPoints.ts';
import { TimeActBigTypeVO, type TimeActSubTypeVO } from './TimeActBigTypeVO.ts';
import { m_time_activity_fetch_tos, type p_time_activity_info } from './timeActivityMessages.ts';

/** From how many hammers on the cave calls for the player: a single one breaks no way through the ice. */
const hammersWorthATap = 2;

/** Which activities run, until when, and what they offer. The activities with a screen of their own keep more of it. */
export class TimeActivityDataCenter {
  static get instance(): TimeActivityDataCenter {
    return perRole(TimeActivityDataCenter);
  }

  /** The big types that have an open activity. */
  private readonly bigTypes = new Map<number, TimeActBigTypeVO>();
  private readonly endTimes = new Map<string, number>();

  // ---- what runs ----

  /** Undefined while no activity of the big type is open. */
  getBigTypeVo(bigType: number): TimeActBigTypeVO | undefined {
    // The event for a changed row always has the number of the limited-time activities, also if another big type lists
    // the activity.
    const news = [ActBigType.LIMIT_TIME, bigType].map((type) => `${ModuleCommand.UPDATE_TIME_ACT_INFO}${type}`);
    changesWith(ModuleCommand.UPDATE_ACTIVITY_LIST, ...news);
    return this.bigTypes.get(bigType);
  }

  getSubActVo(bigType: number, subType: number): TimeActSubTypeVO | undefined {
    return this.getBigTypeVo(bigType)?.getsubActVO(subType);
  }

  /** The open activities of a big type. */
  getActList(bigType: number): number[] {
    changesWith(ModuleCommand.UPDATE_ACTIVITY_LIST);
    return this.bigTypes.get(bigType)?.getActIDList() ?? [];
  }

  /** An activity under each big type that lists it. */
  findActivities(subType: number): TimeActSubTypeVO[] {
    return [...this.bigTypes.values()].flatMap((bigType) => bigType.getsubActVO(subType) ?? []);
  }

  /** Takes over all activities that are open now. Races stay until the server says of them that they have ended. */
  setOpenList(list: readonly p_activity_list[]): void {
    const named = new Set(list.map(({ big_type }) => big_type));
    const gone = [...this.bigTypes.keys()].filter((key) => key !== ActBigType.LIMIT_TIME_RANK && !named.has(key));
    for (const { big_type, type_list } of list) this.setActList(big_type, type_list);
    for (const bigType of gone) this.setActList(bigType, []);
  }

  private setActList(bigType: number, ids: readonly number[]): void {
    const before = this.getActList(bigType);
    const ended = before.filter((id) => !ids.includes(id));
    unmarkActivities(bigType, ended);
    if (ids.length === 0) {
      this.bigTypes.delete(bigType);
      return;
    }
    const open = entryOf(this.bigTypes, bigType, () => new TimeActBigTypeVO());
    open.setActIDList(ids);
  }

  /** The hub always has something to show: at least the preview of the week. */
  static isIconOpen(): boolean {
    return true;
  }

  // ---- end times ----

  setActEndTime(bigType: number, subType: number, endTime: number): void {
    this.endTimes.set(`${bigType}_${subType}`, endTime);
  }

  /** When an activity ends, in server seconds; 0 until the server has told. */
  getActEndTime(bigType: number, subType: number): number {
    changesWith(ModuleCommand.ACTIVITY_INFO_TOC);
    return this.endTimes.get(`${bigType}_${subType}`) ?? 0;
  }

  // ---- red points ----

  setRedPointList(bigType: number, claimable: readonly number[]): void {
    markActivities(bigType, claimable);
  }

  checkIceCaveRedPoint(): void {
    const isOpen = this.getActList(ActBigType.LIMIT_TIME).includes(ActSubType.ICE_CAVE_TREASURE);
    const hammers = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.ICE_HAMMER);
    const isWaiting = isOpen && hammers >= hammersWorthATap;
    RedPointMgr.ins.SetRedData(PanelEventConstants.LIMIT_TIME_ACT, ActSubType.ICE_CAVE_TREASURE, isWaiting);
  }

  // ---- rows ----

  /** Sorts rows by their numbers. What is taken goes to the end. */
  getSortList(rows: readonly p_time_activity_info[]): p_time_activity_info[] {
    const isTaken = ({ status }: p_time_activity_info) => status === MissionStatus.Taken;
    return [...rows.filter((row) => !isTaken(row)).sort((a, b) => a.id - b.id), ...rows.filter(isTaken)];
  }

  /** Whether players are ranked by what they do in an activity. */
  isHaveRankType(subType: number): boolean {
    return subType === ActSubType.LIMIT_TIME_TAX || subType === ActSubType.LIMIT_TIME_QUICK_FIGHT;
  }

  // ---- requests ----

  readonly m_activity_info_tos = request(m_activity_info_tos, 'big_type', 'type');
  readonly m_time_activity_fetch_tos = request(m_time_activity_fetch_tos, 'type', 'id');
}

const activities = () => TimeActivityDataCenter.instance;

fightHooks.pages.dice = () => ActSubType.DICE;
activityHooks.openOf = (bigType) => activities().getActList(bigType);
activityHooks.askForGoals = (bigType, subType) => activities().m_activity_info_tos(bigType, subType);
activityHooks.goalsOf = (bigType, subType) =>
  activities().getSortList(activities().getSubActVo(bigType, subType)?.items ?? []);
