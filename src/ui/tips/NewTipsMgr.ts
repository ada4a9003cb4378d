import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { doings } from '#core/net/Doings';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { entryOf } from '#engine/core/entryOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Image } from '#engine/ui/Image';
import { NewTipsVo } from './NewTipsVo.ts';

const badgeName = 'newTips';
const noticeDelayMs = 150;

/**
 * The badges of newly opened systems. What is open when the client starts counts as seen; what opens during play gets a
 * badge until its panel has been opened. Screens hear of changes together, a moment later.
 */
export class NewTipsMgr {
  static readonly news = [ModuleCommand.NEW_MENU_CHANGE];

  static get ins(): NewTipsMgr {
    return perRole(NewTipsMgr);
  }

  /** All badges, by panel and sub id. */
  readonly newTipsDic = new Map<number, Map<number, NewTipsVo>>();
  /** The latest change of each panel that the next notice tells of. */
  readonly collectMenuNew = new Map<number, NewTipsVo>();
  /** A notice is on its way. */
  isCollect = false;

  /** Systems may have opened. */
  onUpdateAll(): void {
    for (const { eventId, childId } of openRows()) this.SetOneMenuNew(eventId, childId);
  }

  /** To be called once, when the tables and the role are there. */
  init(): void {
    this.takeOpenAsSeen();
    // Recharging shows some time after each login: what comes with it isn't new.
    DispatchManager.addEventListener(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, this, this.takeOpenAsSeen);
    for (const event of SystemAccess.systemsOpenOn) DispatchManager.addEventListener(event, this, this.onUpdateAll);
  }

  /**
   * Marks all systems as seen that are open now and have no badge: they were open before the client started, or have
   * only waited for their daily hours.
   */
  takeOpenAsSeen(): void {
    for (const { eventId, childId } of tipsRows()) {
      const isOpen = SystemAccess.isSysOpen(eventId, childId, false, false);
      if (isOpen && !this.getNewVo(eventId, childId)) this.SaveNewData(eventId, childId, true);
    }
  }

  /** Stores a badge without telling anybody. Opening the panel will mark all its places as seen. */
  SaveNewData(panelId: number, subId: number, isClick: boolean): NewTipsVo {
    const panel = entryOf(this.newTipsDic, panelId, () => new Map());
    const entry = entryOf(panel, subId, () => new NewTipsVo(panelId, subId));
    entry.isClick = isClick;

    const openEvent = this.seenWith(panelId);
    if (openEvent) DispatchManager.addOnlooker(openEvent, this, this.onUpdateEvent, [openEvent]);
    return entry;
  }

  /** The event that opens the panel. The hall of the contests has been seen when each of them has. */
  private seenWith(panelId: number): EventName | undefined {
    const isCleared = ConfigManager.cfg_sys_open_tipsCache.has(panelId) && panelId !== PanelEventConstants.ARENA_TYPE;
    return isCleared ? PanelEventConstants.panelIdEventDic.get(panelId) : undefined;
  }

  /** The player opens a screen. Several panels may share it. */
  onUpdateEvent(openEvent: EventName): void {
    for (const panelId of this.newTipsDic.keys()) if (this.seenWith(panelId) === openEvent) this.cleanRedData(panelId);
  }

  getNewVo(panelId: number, subId = 0): NewTipsVo | null {
    changesWith(ModuleCommand.NEW_CHILD_CHANGE);
    return this.newTipsDic.get(panelId)?.get(subId) ?? null;
  }

  SetNewData(panelId: number, subId: number, isClick: boolean): void {
    DispatchManager.dispatchEvent(ModuleCommand.NEW_CHILD_CHANGE, this.SaveNewData(panelId, subId, isClick));
    this.SetOneMenuNew(panelId, subId);
  }

  /** Marks as seen: one place or, without a sub id, the whole panel. */
  cleanRedData(panelId: number, subId = 0): void {
    if (subId > 0) {
      this.SetNewData(panelId, subId, true);
      return;
    }
    for (const { eventId, childId } of this.entriesOf(panelId)) this.SetNewData(eventId, childId, true);
  }

  /** Puts a place into the next notice. One that nobody knew so far has just opened: it gets its badge here. */
  SetOneMenuNew(panelId: number, subId: number): NewTipsVo {
    const isClick = this.getNewVo(panelId, subId)?.isClick ?? false;
    this.SaveNewData(panelId, subId, isClick);
    const change = new NewTipsVo(panelId, subId, isClick);
    this.collectMenuNew.set(panelId, change);
    if (!this.isCollect) {
      this.isCollect = true;
      // Some systems open while the player does something else, as on a new day.
      const notice = doings.postponed(() => this.NoticeRedPoint());
      engine.timer.once(noticeDelayMs, this, notice);
    }
    return change;
  }

  NoticeRedPoint(): void {
    // Nobody is logged in: what was collected waits for the first notice of a role.
    if (!roleState.myRoleID) {
      this.isCollect = false;
      return;
    }
    try {
      for (const [panelId, change] of this.collectMenuNew) DispatchManager.dispatchEvent(menuEvent(panelId), change);
      DispatchManager.dispatchEvent(ModuleCommand.NEW_MENU_CHANGE, [...this.collectMenuNew.values()]);
      this.isArenaNewTips();
      this.isCheerNewTips();
      this.isMasterEquip();
      // Last: the badges counted above may stand on this tab.
      this.isLiLianNewTips();
    } finally {
      this.isCollect = false;
      this.collectMenuNew.clear();
    }
  }

  IsCheckNewTipMultiple(panelIds: readonly number[]): boolean {
    return panelIds.some((panelId) => this.IsCheckNewTip(panelId));
  }

  /** Without a sub id, whether any place of the panel has a badge. */
  IsCheckNewTip(panelId: number, subId = -1): boolean {
    const isAsked = panelId === PanelEventConstants.WAR || this.isSysOpenTips(panelId);
    if (!isAsked && !SystemAccess.isOpen(panelId)) return false;
    if (subId !== -1) return this.getNewVo(panelId, subId)?.isTips ?? false;
    return this.entriesOf(panelId).some((entry) => entry.isTips);
  }

  /** Whether the system announces its opening. */
  isSysOpenTips(panelId: number, subId = 0): boolean {
    return ConfigManager.cfg_sys_open_tipsCache.get(panelId)?.has(subId) ?? false;
  }

  /** The systems on a main tab that announce their opening. */
  getSysTabEventIds(tab: number): number[] {
    return tipsRows()
      .filter(({ tabIndex }) => tabIndex === tab)
      .map(({ eventId }) => eventId);
  }

  // ---- badges that stand for several panels ----

  isLiLianNewTips(): void {
    this.aggregate(PanelEventConstants.MENU_TAB_5, this.getSysTabEventIds(MainIconConst.TAB_LILIAN));
  }

  isArenaNewTips(): void {
    const { ARENA_TYPE, ARENA_COMMON, MATCH, RANDOM_PVP } = PanelEventConstants;
    this.aggregate(ARENA_TYPE, [ARENA_COMMON, MATCH, RANDOM_PVP]);
  }

  isMasterEquip(): void {
    this.aggregate(PanelEventConstants.MAIN_ROLE, [PanelEventConstants.SYMBOL]);
  }

  isCheerNewTips(): void {
    this.aggregate(PanelEventConstants.CHEER, [PanelEventConstants.ZhEN_TU]);
  }

  private aggregate(target: number, panelIds: readonly number[]): void {
    const isNew = SystemAccess.isOpen(target) && this.IsCheckNewTipMultiple(panelIds);
    DispatchManager.dispatchEvent(menuEvent(target), this.SaveNewData(target, 0, !isNew));
  }

  // ---- drawing ----

  /** Shows or hides the badge of a node. It is placed when it first shows. */
  SetNewTips(parent: Sprite, isTip: boolean, x = 0, y = 0, scale = 1): void {
    const badge = parent.getChildByName(badgeName) as Sprite | null;
    if (badge) badge.visible = isTip;
    else if (isTip) parent.addChild(createBadge(x, y, scale));
  }

  private entriesOf(panelId: number): NewTipsVo[] {
    return [...(this.newTipsDic.get(panelId)?.values() ?? [])];
  }
}

const menuEvent = (panelId: number) => `${ModuleCommand.NEW_MENU_CHANGE}_${panelId}`;

/** The systems that announce their opening. */
function tipsRows() {
  return [...ConfigManager.cfg_sys_open_tipsCache.values()].flatMap((panel) => [...panel.values()]);
}

function openRows() {
  return tipsRows().filter(({ eventId, childId }) => SystemAccess.isOpen(eventId, childId));
}

function createBadge(x: number, y: number, scale: number): Image {
  const badge = new Image('login/new.png');
  badge.name = badgeName;
  badge.pos(x, y);
  badge.scale(scale);
  return badge;
}
