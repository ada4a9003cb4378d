import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { DateUtil } from '#core/util/DateUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { CsgdWarDataCenter } from '#modules/wars/csgdWar/CsgdWarDataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { m_eight_login_fetch_tos, type m_eight_login_info_toc } from './activityMessages.ts';

const { LIMIT_TIME_ACT, SEND_VIP, EIGHT_DAYS } = PanelEventConstants;
const pageOpened = 1;

/** The pages that the server has opened, what runs on which weekday, and the gifts for the first eight days. */
export class ActivityDataCenter {
  /** States of a day's gift: it can be taken, or is taken. */
  static readonly eight_state_1 = 1;
  static readonly eight_state_2 = 2;

  static readonly news = [
    ModuleCommand.UPDATE_ACTIVITY_LIST,
    ModuleCommand.EIGHT_LOGIN_INFO,
    ModuleCommand.UPDATE_EIGHT_LOGIN_FETCH,
  ];

  static get instance(): ActivityDataCenter {
    return perRole(ActivityDataCenter);
  }

  // ---- pages ----

  private readonly openPages = new Set<string>();

  setOpenActList(pageIds: readonly number[]): void {
    this.openPages.clear();
    for (const id of pageIds) this.switchPage(id, true);
  }

  updateActOpenState(pageId: number, change: number): void {
    this.switchPage(pageId, change === pageOpened);
  }

  private switchPage(pageId: number, isOpen: boolean): void {
    const page = ConfigManager.cfg_activity_pageCache.get(pageId);
    if (!page) return;
    const key = `${page.sys_id}_${page.sub_id}`;
    if (isOpen) this.openPages.add(key);
    else this.openPages.delete(key);
  }

  isOpenAct(systemId: number, subId = 0): boolean {
    return this.openPages.has(`${systemId}_${subId}`);
  }

  /** Where nothing that costs money shows, the page is hidden, too. */
  checkSendVipRedPoint(): void {
    const isShown = GlobalConfig.showRecharge && this.isOpenAct(SEND_VIP);
    RedPointMgr.ins.SetRedData(LIMIT_TIME_ACT, ActSubType.SEND_VIP, isShown);
  }

  /** Asks for the state of an activity with an icon of its own. From now on the icon isn't marked as new. */
  m_activity_info_tos(bigType: number, subType: number): void {
    TimeActivityDataCenter.instance.m_activity_info_tos(bigType, subType);
    const icons = numberList(ConfigManager.cfg_activity_clientCache.get(subType)?.icon_id ?? '');
    for (const icon of icons) {
      if (NewTipsMgr.ins.IsCheckNewTip(icon, subType)) NewTipsMgr.ins.SetNewData(icon, subType, true);
    }
  }

  // ---- the week ----

  /** The activities and wars between servers of each weekday from Monday 1 to Sunday 7, as far as there is something to tell about them. */
  get weekDay_activity(): ReadonlyMap<number, readonly number[]> {
    const week = new Map<number, number[]>([1, 2, 3, 4, 5, 6, 7].map((day) => [day, []]));
    const put = (activity: number, days: readonly number[]) => {
      if (!ConfigManager.cfg_activity_week_previewCache.has(activity)) return;
      for (const day of days) week.get(day)?.push(activity);
    };
    for (const [bigType, { week: days }] of ConfigManager.cfg_activity_open_weekCache) {
      put(bigType, numberList(days));
    }
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) {
      const days = CsgdWarDataCenter.instance.getTypeVo(warType)?.open_tips ?? '';
      put(warType, DateUtil.CnDayNumerToNumber(days));
    }
    return week;
  }

  getActivityOpenWeekdays(activity: number): number[] {
    return [...this.weekDay_activity].filter(([, open]) => open.includes(activity)).map(([day]) => day);
  }

  // ---- eight days ----

  eightLoginInfo: m_eight_login_info_toc | null = null;
  private isTipHidden = true;

  setGiftState(rewardId: number, state: number): void {
    for (const gift of this.eightLoginInfo?.gift_list ?? []) if (gift.key === rewardId) gift.val = state;
  }

  checkEightDaysRedPoint(): void {
    const gifts = this.eightLoginInfo?.gift_list ?? [];
    const waiting = gifts.filter(({ val }) => val === ActivityDataCenter.eight_state_1).length;
    RedPointMgr.ins.SetRedData(LIMIT_TIME_ACT, ActSubType.EIGHT_DAYS, waiting);
    RedPointMgr.ins.SetRedData(EIGHT_DAYS, 0, waiting);
  }

  /** Whether the bubble over the icon is hidden. It shows on the first day, until the player has seen the gifts. */
  get hideEightDaysTipView(): boolean {
    return this.isTipHidden || DataCenter.roleCreateDay !== 1;
  }

  set hideEightDaysTipView(value: boolean) {
    if (value === this.isTipHidden) return;
    this.isTipHidden = value;
    DispatchManager.dispatchEvent(ModuleCommand.CHECK_ICON_TIP_VIEW, EIGHT_DAYS);
  }

  readonly req_m_eight_login_fetch_tos = request(m_eight_login_fetch_tos, 'reward_id');
}
