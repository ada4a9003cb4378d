import { ConfigManager } from './config/ConfigManager.ts';
import { never } from './config/cells.ts';
import type { cfg_sys_openlv } from './config/tables/systems.ts';
import { XmlFormatVo } from './config/XmlFormatVo.ts';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { PanelEventConstants } from './constants/PanelEventConstants.ts';
import { DispatchManager } from './DispatchManager.ts';
import type { EventName } from './EventData.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { hooks } from './hooks.ts';
import { changesWith } from './reading.ts';
import { roleState } from './roleState.ts';
import { ColorUtil } from './util/ColorUtil.ts';
import { DateUtil } from './util/DateUtil.ts';
import { StringUtil } from './util/StringUtil.ts';
import { openFrom, takeWayBack, wayBackAfterFight, wayBackHere } from './wayBack.ts';

const notYet = '暂未开放';

/** Paid systems and activities, hidden from store reviews and wherever recharging doesn't show. */
const hiddenInReview: ReadonlySet<number> = new Set(
  (
    [
      'HUNT_ACTIVITY_EQUIP',
      'HUNT_ACTIVITY_HERO',
      'HUNT_ACTIVITY_RIDE',
      'HUNT_ACTIVITY_SOUL',
      'HUNT_ACTIVITY_ZHEN_TU',
      'NEW_SERVER',
      'TREASURE',
      'RANK',
      'LIMIT_TIME_ACT',
      'SPECIAL_FUND',
      'SEVEN_GOAL',
      'TE_HUI_SHOP',
      'LIMIT_TIME_RANK',
      'PAYMENT_FIGHT_TIPS',
      'FOREVER_PRIVILEGE',
      'FIRST_RECHARG',
      'DAIL_MISSION',
      'CONTINUE_PAY',
      'DAILY_PAY',
      'FIRE_FOLD',
      'BOOK_MISSION',
      'SPRING_SHOP',
      'VIP_KEFU',
      'PAYMENT_VIP',
      'PAYMENT',
      'ALL_BUY',
      'CITY_ACT',
      'MUST_BUY',
      'WAR_UP_ACT',
      'CORNUCOPIA',
      'NEW_BUY',
      'PREPARE',
      'WELFARE',
      'BANNER_SHOP',
      'EIGHT_DAYS',
      'QUICK_FIGHT',
      'FOREVER_BOX',
    ] as const
  ).map((name) => PanelEventConstants[name]),
);

interface OpenQuestion {
  childId?: number;
  /** The text names the system. */
  isSystemName?: boolean;
  /** The shorter text for levels. */
  isSimple?: boolean;
  /** Daily hours count. */
  isCheckHour?: boolean;
  /** Asks for another level than the role's. */
  isCheckByLevel?: boolean;
  checkLevel?: number;
}

type PanelParameters = Record<string, unknown>;

/** A way to obtain an item, as the tables have it. */
interface ObtainPath {
  readonly link: string;
  readonly check_act_open: number;
}

/**
 * Which systems the role may enter, and the way into them. Part of `GameUtil`.
 *
 * A panel link is a text of a system id, a sub id and sometimes a third id: `1006|0`.
 */
export class SystemAccess {
  /** The events after which systems may be open that were closed before. */
  static readonly systemsOpenOn = [
    ModuleCommand.LEVEL_UP,
    ModuleCommand.ATTR_CHANGE_VIP_LEVEL,
    ModuleCommand.CHANGE_DAY,
    ModuleCommand.CHANGE_SYSTEM_HOURS,
    ModuleCommand.UPDATE_MAIN_BATTLE_INFO,
    ModuleCommand.UPDATE_TRIAL_INFO,
    ModuleCommand.UPDATE_SHOW_RECHARGE_STATE,
  ] as const;

  /** When systems open and close today that have daily hours, in server seconds. */
  static get dailyHours(): readonly number[] {
    const rules = [...ConfigManager.cfg_sys_openlvCache.values()].flatMap((pages) => [...pages.values()]);
    return rules.flatMap(({ open_hour }) => hoursOf(open_hour).map(DateUtil.GetTodaySecondsTime));
  }

  /** Whether a system is open. Before a tap that leads there, ask `isSysOpen`, which also tells the player why not. */
  static isOpen(sysId: number, childId = 0): boolean {
    return SystemAccess.getSysOpenDesc(sysId, { childId }) === '';
  }

  /** When the system is closed, a toast tells the player why, unless told not to. */
  static isSysOpen(
    sysId: number,
    childId = 0,
    isShowTip = true,
    isCheckHour = true,
    isCheckByLevel = false,
    checkLevel = 1,
  ): boolean {
    const reason = SystemAccess.getSysOpenDesc(sysId, { childId, isCheckHour, isCheckByLevel, checkLevel });
    if (reason && isShowTip) hooks.tips.showTips(reason);
    return reason === '';
  }

  /** Why the system is closed; empty when it is open, as every system without a rule is. */
  static getSysOpenDesc(sysId: number, question: OpenQuestion = {}): string {
    if (SystemAccess.hideIosShenheIcon(sysId)) return notYet;
    const rule = ConfigManager.getSysOpenLvConfig(sysId, question.childId ?? 0);
    return rule ? firstUnmet(rule, question) : '';
  }

  /** Whether the system is hidden altogether. */
  static hideIosShenheIcon(sysId: number): boolean {
    return (GlobalConfig.is_ios_shenhe || !GlobalConfig.showRecharge) && hiddenInReview.has(sysId);
  }

  /** Where no way leads on, tables write nothing or "0". Where nothing that costs money shows, there are no shops either. */
  static leadsOn(link: string): boolean {
    const sysId = Number.parseInt(link, 10);
    const isClosedShop = sysId === PanelEventConstants.OTHER_SHOP && !GlobalConfig.showRecharge;
    return sysId > 0 && !isClosedShop && !SystemAccess.hideIosShenheIcon(sysId);
  }

  /**
   * Follows a panel link. When the system is open, its panel opens with the parameters, the panel of the given close
   * event closes, and the answer is true. A link that names no system leads nowhere, and one to an event that doesn't run
   * says so.
   */
  static gotoSystemPanel(
    link: string,
    closePanelEvent: EventName | null = null,
    otherParam: PanelParameters | null = null,
  ): boolean {
    const [sysId = 0, childId = 0, grandchildId] = link.split('|').map((id) => Number.parseInt(id, 10) || 0);
    if (!(sysId > 0) || !SystemAccess.isSysOpen(sysId, childId)) return false;
    if (hooks.menu.isEventClosed(sysId)) {
      hooks.tips.showTips('活动未开启');
      return false;
    }
    if (!hooks.menu.mayEnter(sysId, childId)) return false;
    const parameters = grandchildId === undefined ? otherParam : { ...otherParam, grandchildId };
    openFrom(closePanelEvent === null ? takeWayBack() : wayBackHere(), () =>
      DispatchManager.dispatchEvent(ModuleCommand.DO_CONFIG_EVENT, { sysId, childId, otherParam: parameters }),
    );
    if (closePanelEvent !== null) DispatchManager.dispatchEvent(closePanelEvent);
    return true;
  }

  /**
   * Follows a link from a screen that stays open below. The player comes back to it, and not to the hub of what he has
   * visited, also after fights.
   */
  static followLink(link: string): void {
    openFrom(wayBackAfterFight(), () => SystemAccess.gotoSystemPanel(link));
  }

  static gotoSystemPanelById(
    sysId: number,
    childId = 0,
    closePanelEvent: EventName | null = null,
    otherParam: PanelParameters | null = null,
  ): void {
    SystemAccess.gotoSystemPanel(`${sysId}|${childId}`, closePanelEvent, otherParam);
  }

  /** Follows a way to obtain an item. Some lead to activities, which must be running. */
  static gotoSystemPanelByHuoqutujing(
    path: ObtainPath,
    closePanelEvent: EventName | null = null,
    otherParam: PanelParameters | null = null,
    tipWhenNotOpen = '',
  ): boolean {
    if (path.check_act_open && !hooks.menu.isIconOpen(Number.parseInt(path.link, 10))) {
      if (tipWhenNotOpen) hooks.tips.showTips(tipWhenNotOpen, ColorUtil.FONT_RED);
      return false;
    }
    return SystemAccess.gotoSystemPanel(path.link, closePanelEvent, otherParam);
  }
}

function firstUnmet(rule: cfg_sys_openlv, question: OpenQuestion): string {
  const {
    isSystemName = true,
    isSimple = false,
    isCheckHour = true,
    isCheckByLevel = false,
    checkLevel = 1,
  } = question;
  const { vipLevel, myLevel, originalOpenedDay } = roleState;
  const name = isSystemName ? rule.systemName : '';

  if (vipLevel < rule.open_vip) {
    // Where nobody can recharge, VIP levels aren't spoken of.
    return GlobalConfig.showRecharge ? StringUtil.Format('{0}需要VIP{1}', name, rule.open_vip) : notYet;
  }
  if ((isCheckByLevel ? checkLevel : myLevel) < rule.openLevel) {
    if (rule.openLevel >= never) return notYet;
    return StringUtil.Format(isSimple ? '{0}{1}级解锁' : '主公{1}级解锁{0}', name, rule.openLevel);
  }
  if (originalOpenedDay < rule.openDays) {
    const daysLeft = rule.openDays - originalOpenedDay;
    return StringUtil.Format('{0}开服第{1}天解锁({2}天后开放)', name, rule.openDays, daysLeft);
  }
  // Reading the progress makes the screen redraw after every fight, so it is read only if a rule needs it.
  if (rule.guaji_pass > 0 && hooks.progress.campaignPass() < rule.guaji_pass) return `主线${rule.guaji_pass}关解锁`;
  if (rule.tower_pass > 0 && hooks.progress.trialFloor() < rule.tower_pass) {
    return `无双试炼${rule.tower_pass}层解锁`;
  }
  return isCheckHour ? closedHours(rule.open_hour) : '';
}

/** The clock times between which a system is open each day; none for those that are open all day. */
function hoursOf(openHour: string): readonly string[] {
  const [start, end] = XmlFormatVo.GetArr(openHour);
  return start && end ? [start, end] : [];
}

/** The daily hours when now lies outside them; both ends belong to them. They may go on over midnight. */
function closedHours(openHour: string): string {
  const hours = hoursOf(openHour);
  if (hours.length === 0) return '';
  changesWith(ModuleCommand.CHANGE_SYSTEM_HOURS);
  const now = roleState.serverTimeSeconds;
  const [from, to] = hours.map(DateUtil.GetTodaySecondsTime) as [number, number];
  const isClosed = from <= to ? now < from || now > to : now < from && now > to;
  if (!isClosed) return '';
  const [start, end] = hours.map((clock) => DateUtil.GetHM(DateUtil.secondsOf(clock)));
  return ColorUtil.GetColorHtml(`每天${start}-${end}点开启`, ColorUtil.FONT_RED);
}
