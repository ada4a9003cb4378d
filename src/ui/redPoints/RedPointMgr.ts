import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { perRole } from '#core/perRole';
import { changesWith, readAs } from '#core/reading';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { TimerUtils } from '#core/util/TimerUtils';
import { entryOf } from '#engine/core/entryOf';
import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { RedPointVo } from './RedPointVo.ts';

const dotName = 'redPoint';
const dotSize = 30;
/** `show_tag` of icons that stand in the city: alone, or on the idle screen as well. */
const cityTags: readonly number[] = [1, 3];

/**
 * The red dots of the whole client. Features report how many things wait under a panel id and a sub id; the entry's own
 * dot changes at once. Panels, main tabs and buildings follow together a moment later, however many reports came.
 */
export class RedPointMgr {
  static get ins(): RedPointMgr {
    return perRole(RedPointMgr);
  }

  /** All reports, by panel and sub id. A count of 0 keeps its entry. */
  readonly redPoingDic = new Map<number, Map<number, RedPointVo>>();
  /** How many places of a panel have a dot. */
  readonly oneMenuVo = new Map<number, RedPointVo>();
  /** The panels that the next notice tells of. */
  readonly collectMenuRed = new Map<number, RedPointVo>();
  /** A notice is on its way. */
  isCollect = false;

  /** Systems may have opened whose reports stayed dark. */
  updateAll(): void {
    for (const panelId of this.redPoingDic.keys()) this.SetOneMenuRed(panelId);
  }

  IsCheckRedPointMultiple(panelIds: readonly number[]): boolean {
    return panelIds.some((panelId) => this.IsCheckRedPoint(panelId));
  }

  /** Without a sub id, whether anything in the panel waits. */
  IsCheckRedPoint(panelId: number, subId = -1): boolean {
    if (!SystemAccess.isOpen(panelId)) return false;
    if (subId !== -1) return this.getRedVo(panelId, subId)?.isRedState ?? false;
    return this.entriesOf(panelId).some((entry) => entry.isRedState);
  }

  getRedNum(panelId: number, subId = 0): number {
    return this.getRedVo(panelId, subId)?.redCount ?? 0;
  }

  getRedVo(panelId: number, subId = 0): RedPointVo | null {
    changesWith(newsOf(panelId));
    return this.redPoingDic.get(panelId)?.get(subId) ?? null;
  }

  /** A feature reports how many things wait, or whether any do. Who counts them doesn't hear what becomes of that. */
  SetRedData(panelId: number, subId: number, count: number | boolean = 0): void {
    readAs(null, () => {
      DispatchManager.dispatchEvent(ModuleCommand.RED_CHILD_CHANGE, this.SaveRedData(panelId, subId, Number(count)));
      this.SetOneMenuRed(panelId);
    });
  }

  /** Without a sub id, nothing in the whole panel waits any more. */
  cleanRedData(panelId: number, subId = 0): void {
    if (subId > 0) {
      this.SetRedData(panelId, subId, 0);
      return;
    }
    for (const { eventId, redId } of this.entriesOf(panelId)) this.SetRedData(eventId, redId, 0);
  }

  /** Stores a count. Only those who show it hear of that. */
  SaveRedData(panelId: number, subId: number, count = 0): RedPointVo {
    const panel = entryOf(this.redPoingDic, panelId, () => new Map());
    const entry = entryOf(panel, subId, () => new RedPointVo(panelId, subId));
    if (entry.redCount !== count) {
      entry.redCount = count;
      DispatchManager.dispatchEvent(newsOf(panelId));
    }
    return entry;
  }

  /** Counts a panel anew for the next notice, and for callers that draw its dot at once. */
  SetOneMenuRed(panelId: number): RedPointVo {
    const total = entryOf(this.oneMenuVo, panelId, () => new RedPointVo());
    total.reset();
    total.eventId = panelId;
    total.redCount = this.entriesOf(panelId).filter((entry) => entry.isRedState).length;
    this.collectMenuRed.set(panelId, total);
    if (!this.isCollect) {
      this.isCollect = true;
      TimerUtils.callInFreeFrame(500, 1000, this, this.NoticeRedPoint);
    }
    return total;
  }

  NoticeRedPoint(): void {
    // Nobody is logged in: what was collected waits for the first notice of a role.
    if (!roleState.myRoleID) {
      this.isCollect = false;
      return;
    }
    try {
      for (const [panelId, total] of this.collectMenuRed) DispatchManager.dispatchEvent(menuEvent(panelId), total);
      this.updateAggregates();
    } finally {
      this.isCollect = false;
      this.collectMenuRed.clear();
    }
  }

  // ---- dots that stand for several panels ----

  private updateAggregates(): void {
    // First, as the city's tab counts the dots of these icons.
    this.countIconMenu();
    this.isZhengZhanRedPoint();
    this.isLiLianRedPoint();
    this.isZhuChengRedPoint();
    this.countBag();
    this.isFamilyRedPoint();
    this.isLineUpRedPoint();
    this.isSmithyRedPoint();
    this.isPalacePoint();
    this.isCrossWarPoint();
  }

  isZhengZhanRedPoint(): void {
    const { MENU_TAB_4, GUA_JI, ON_LINE_REWARD, TRAVEL, VIP_MISSION } = PanelEventConstants;
    this.aggregate(MENU_TAB_4, [GUA_JI, ON_LINE_REWARD, TRAVEL, VIP_MISSION]);
  }

  isLiLianRedPoint(): void {
    const { MENU_TAB_5, MAZE, DAILY_COPY, TRIAL, CROSS_TEAM, TRAINING, RANDOM_BOSS, CHAOS, SIEGELORD } =
      PanelEventConstants;
    const systems = [MAZE, DAILY_COPY, TRIAL, CROSS_TEAM, TRAINING, RANDOM_BOSS, CHAOS, SIEGELORD];
    this.aggregate(MENU_TAB_5, ifOpen(MENU_TAB_5, systems));
  }

  isZhuChengRedPoint(): void {
    const { MENU_TAB_1, LOTTERY_NORMAL, JI_SHI_SHOP, OTHER_SHOP, FORGE, EQUIP, DAILY_AD_CODE } = PanelEventConstants;
    // Their buildings stand there only where recharging shows.
    const shops = GlobalConfig.showRecharge ? [JI_SHI_SHOP, OTHER_SHOP] : [];
    this.aggregate(MENU_TAB_1, [...cityIcons(), LOTTERY_NORMAL, ...shops, FORGE, EQUIP, DAILY_AD_CODE]);
  }

  countBag(): void {
    this.aggregate(PanelEventConstants.MENU_TAB_3, [PanelEventConstants.BAG]);
  }

  isFamilyRedPoint(): void {
    const { MENU_TAB_6, FAMILY, FAMILY_RANK_ACTIVITY } = PanelEventConstants;
    this.aggregate(MENU_TAB_6, [FAMILY, FAMILY_RANK_ACTIVITY]);
  }

  /** Counts the dots of icons that open into a row of other icons. Only those that the city shows now count. */
  countIconMenu(): void {
    for (const [parent, icons] of ConfigManager.cfg_activity_iconParentCache) {
      const open = icons.map(({ id }) => id).filter((id) => hooks.menu.isIconOpen(id));
      if (parent > 0) this.aggregate(parent, open);
    }
  }

  isLineUpRedPoint(): void {
    const { MENU_TAB_2, ACT_HERO_LIST, HERO_SOUL } = PanelEventConstants;
    this.aggregate(MENU_TAB_2, ifOpen(MENU_TAB_2, [ACT_HERO_LIST, HERO_SOUL]));
  }

  isSmithyRedPoint(): void {
    const { SMITHY, FORGE, EQUIP } = PanelEventConstants;
    this.aggregate(SMITHY, [FORGE, EQUIP], SMITHY);
  }

  isPalacePoint(): void {
    const { PALACE, WAR } = PanelEventConstants;
    // The palace's total is stored among its own places: the old one must not be counted again.
    this.SaveRedData(PALACE, 0, 0);
    this.aggregate(PALACE, [PALACE, WAR], PALACE);
  }

  isCrossWarPoint(): void {
    const { CROSS_REALM, CROSSREALM_WAR, CSGD_WAR, CSGD_FLY_WAR } = PanelEventConstants;
    this.aggregate(CROSS_REALM, [CROSSREALM_WAR, CSGD_WAR, CSGD_FLY_WAR], CROSS_REALM);
  }

  /** Stores the dot of a tab, menu or building as its own entry. */
  private aggregate(target: number, panelIds: readonly number[], event: EventName = menuEvent(target)): void {
    const count = this.IsCheckRedPointMultiple(panelIds) ? 1 : 0;
    DispatchManager.dispatchEvent(event, this.SaveRedData(target, 0, count));
  }

  // ---- drawing ----

  /** Shows or hides the dot of a node. It is placed when it first shows, without an x at the right edge. */
  SetRedPoint(parent: Sprite | null, isRed: boolean, x = 0, y = 0, scale = 0.8): void {
    // A screen may find while it draws that there is nothing to show, and close.
    if (!parent || parent.destroyed) return;
    const dot = parent.getChildByName(dotName) as Sprite | null;
    if (dot) dot.visible = isRed;
    else if (isRed) parent.addChild(createDot(x || parent.width - Math.ceil(dotSize * scale) - 1, y, scale));
  }

  private entriesOf(panelId: number): RedPointVo[] {
    changesWith(newsOf(panelId));
    return [...(this.redPoingDic.get(panelId)?.values() ?? [])];
  }
}

/** Tells those who have read a panel's counts while drawing that one of them is another. */
const newsOf = (panelId: number) => `${ModuleCommand.RED_CHILD_CHANGE}_${panelId}`;

const menuEvent = (panelId: number) => `${ModuleCommand.RED_MENU_CHANGE}_${panelId}`;

const ifOpen = (panelId: number, panelIds: number[]) => (SystemAccess.isOpen(panelId) ? panelIds : []);

/** The icons that the main city shows now. */
function cityIcons(): number[] {
  return [...ConfigManager.cfg_activity_iconCache.values()]
    .filter(({ id, pos, show_tag }) => pos > 0 && cityTags.includes(show_tag) && hooks.menu.isIconOpen(id))
    .map(({ id }) => id);
}

function createDot(x: number, y: number, scale: number): Image {
  const dot = new Image('common/red_point.png');
  dot.name = dotName;
  dot.size(dotSize, dotSize);
  dot.pos(x, y);
  dot.scale(0.8 * scale);
  return dot;
}
