import { battleHooks } from '#battle/battleHooks';
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { doings } from '#core/net/Doings';
import { SystemAccess } from '#core/SystemAccess';
import { isBelowPage, isNothingOpen, isReading, pageInFront, popUpInFront } from '#core/sight';
import { FilterUtil } from '#core/util/FilterUtil';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { ScriptDialog } from '#modules/start/plot/ScriptDialog';
import { MouseClickEffect } from '#ui/controls/MouseClickEffect';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { allComing } from '#ui/dialogs/comingUp/queue';
import { isResultOpen } from '#ui/dialogs/comingUp/results';
import { hold } from '#ui/dialogs/comingUp/turns';
import { hasScreen } from '#ui/dialogs/openScreen';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { screenHooks } from '#ui/dialogs/screenHooks';
import { TopInsAuto } from '#ui/dialogs/TopInsAuto';
import { stageLayers } from '#ui/stageLayers';
import { MenuEventVO } from '#ui/tabs/MenuEventVO';
import type { NewTipsVo } from '#ui/tips/NewTipsVo';
import { UIUtil } from '#ui/UIUtil';
import { BarlessScreens } from './BarlessScreens.ts';
import { IdleWatch } from './IdleWatch.ts';
import { MainUIBottomLayer } from './MainUIBottomLayer.ts';
import { MainUITopLayer } from './MainUITopLayer.ts';
import { MenuChatView } from './MenuChatView.ts';
import { showPurses } from './Purse.ts';
import { loadPicturesAhead } from './picturesAhead.ts';

const { TAB_CITY, TAB_HEROES, TAB_GUAJI } = MainIconConst;

/** The tabs whose screens stay open under the others in the wide layout. */
const places: readonly number[] = [TAB_CITY, TAB_GUAJI];
const placeClosings: readonly unknown[] = [ModuleCommand.CLOSE_CITY_DIALOG, ModuleCommand.CLOSE_GUA_JI_DIALOG];

/** The way back stands below the top bar where that takes the place of a title. */
const barHeight = 118;

const topBarOrder = LayerManager.DIALOG_ZORDE_99990;

/** Systems announce their opening with a dialog from this `open_tips_index` on. */
const lowestAnnounced = 10;
const announceDelayMs = 1500;
const announcement = 'SystemOpenTipsDialog';
const storyDelayMs = 1000;
/** The story comes before all other pop-ups. */
const storyOrder = -2;
/** How long a stage may be empty, as between a screen that closes and the one that is being loaded. */
const emptyMs = 500;

/**
 * The main screen: its bars, and the dialog of the chosen tab between them. A new tab's dialog opens over the old one,
 * which closes when the new one says that it is there.
 */
export class MainUIManager extends BaseController {
  static instance: MainUIManager;

  /** Whether the next automatic change of tabs after a fight may reopen the present one. */
  closeAllDialog = true;
  /** The tab that the player asked for; `getCurTabIndex` tells the one that opened. */
  selectTabIndex = 0;
  private currentTab: MenuEventVO | null = null;
  /** Whether a fight has closed the tab's screen, which hasn't come back yet. */
  private isAfterFight = false;
  /** The event that closes the former tab's dialog, once the new one is there. */
  private waiting_close_event: MenuEventVO['close_event'] = '';
  /** Systems that have had their chance of being announced. */
  private readonly newMenuOpenTips = new Set<string>();
  /** Whether the last announcement waits until the player leaves his page, as nobody has asked for what it tells. */
  private isAnnouncedLater = false;
  private readonly idleWatch = new IdleWatch();

  private battleLayer: Sprite | null = null;
  private idleWorld: Sprite | null = null;
  private topBar: MainUITopLayer | null = null;
  /** Fights have no top bar, and screens with a title bar have that in its place. */
  private isTopBarWanted = true;
  private isTitleShown = false;
  /** The title of the screen in front. */
  private title: TopInsAuto | null = null;
  private bottomBar: MainUIBottomLayer | null = null;
  private readonly barlessScreens = new BarlessScreens();
  /** A screen needs the bar as its way back, whatever lies below it. */
  private isBackBarShown = false;
  /** Whether a page covers the middle of the bar in a wide window, so that only two empty ends would be left. */
  private isBarCovered = false;
  private chat: MenuChatView | null = null;
  private clickEffect: MouseClickEffect | null = null;

  constructor() {
    super();
    MainUIManager.instance = this;
    MenuEventVO.init();
    hooks.menu.selectedTab = () => this.selectTabIndex;
    hooks.menu.openTab = () => this.getCurTabIndex();
    hooks.menu.hasTabs = () => !this.barlessScreens.areShown;
    hooks.menu.isComingBack = () => this.isAfterFight && pageInFront() === null;
    hooks.menu.coversTitle = () => this.coversTitle;
    battleHooks.keepScreens = (areKept) => {
      this.closeAllDialog = !areKept;
    };
  }

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.INIT_MAIN_UI, this, this.build);
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.layOut);
    this.addEventListener(ModuleCommand.ON_MAIN_TAB_CHANGER, this, this.openTab);
    this.addEventListener(ModuleCommand.HIDE_TOP_LAYER, this, this.showTopBar);
    this.addEventListener(ModuleCommand.UPDATE_TOP_LAYER_ITEM_SHOW, this, this.showPurses);
    this.addEventListener(ModuleCommand.HIDE_BOTTOM_LAYER, this, (isWanted: boolean, screen: Sprite) => {
      if (isWanted) this.barlessScreens.delete(screen);
      else this.barlessScreens.add(screen);
      this.showBottomBar();
    });
    this.addEventListener(ModuleCommand.SHOW_BOTTOM_BACK, this, (isShown: boolean) => {
      this.isBackBarShown = isShown;
      this.showBottomBar();
    });
    this.addEventListener(ModuleCommand.CHECK_FIGHT_CHANGE_SCENE, this, this.endFight);
    this.addEventListener(ModuleCommand.CLOSE_LAST_OPEN_MAIN, this, this.closeFormerTab);
    this.addEventListener(ModuleCommand.AUTO_MATIC_MAIN_TAB_CHANGER, this, this.reopenTab);
    this.addEventListener(ModuleCommand.NEW_MENU_CHANGE, this, this.announceSystem);
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, loadPicturesAhead);
    screenHooks.onScreenChange = (screen) => this.onScreenChange(screen);
  }

  private onScreenChange(screen: Sprite | null): void {
    this.makeRoomForTitle(screen);
    this.isBarCovered = this.liesOverTabs(screen);
    this.barlessScreens.update();
    this.showBottomBar();
    this.chat?.showIfOpen();
    this.dispatchEvent(ModuleCommand.FULL_SCREEN_CHANGE, screen);
    this.letGuidesLead();
    if (!screen && this.isAfterFight) engine.timer.once(emptyMs, this, this.fillEmptyStage);
  }

  getCurTabIndex(): number {
    return this.currentTab?.index ?? 0;
  }

  // ---- layers ----

  /** Builds the main screen at each entry into the game. Battle layer, chat strip and click effect are made once. */
  private build(): void {
    this.reset();
    if (!this.battleLayer && stageLayers.battle) {
      this.battleLayer = dialogs.addChild(stageLayers.battle());
      this.battleLayer.zOrder = -4;
    }
    this.topBar = dialogs.addChild(new MainUITopLayer());
    this.bottomBar = dialogs.addChild(new MainUIBottomLayer(this));
    this.barlessScreens.clear();
    this.isBackBarShown = false;
    this.bottomBar.setMenuItem(TAB_CITY);
    // A guide may begin at a tab that is closed: without the city the stage would be empty.
    if (!this.currentTab) this.bottomBar.bottomMenuItemClick(TAB_CITY, false);
    if (!this.chat) {
      this.chat = dialogs.addChild(new MenuChatView());
      this.chat.visible = false;
    }
    if (stageLayers.idleWorld && GuaJiDataCenter.useGuaJi_Q5) {
      this.idleWorld = dialogs.addChild(stageLayers.idleWorld());
      this.idleWorld.visible = this.getCurTabIndex() === TAB_GUAJI;
    }
    this.clickEffect ??= dialogs.addChild(new MouseClickEffect());
    this.layOut();
    this.idleWatch.start();
  }

  override reset(): void {
    forgetEndedFight();
    this.isAfterFight = false;
    for (const layer of [this.idleWorld, this.topBar, this.bottomBar]) layer?.destroy();
    this.idleWorld = this.topBar = this.bottomBar = null;
  }

  private layOut(): void {
    const { isYeGame, DeviceH, uiScale, excursion_y } = GlobalConfig;
    // In the wide layout the idle world and the top bar place themselves.
    const centred = isYeGame ? [this.battleLayer] : [this.battleLayer, this.idleWorld];
    for (const layer of centred) if (layer) placeInMiddle(layer, 0);
    if (this.topBar && !isYeGame) placeInMiddle(this.topBar, excursion_y);
    const { bottomBar } = this;
    if (bottomBar) placeInMiddle(bottomBar, DeviceH - Math.ceil(bottomBar.height * uiScale));
    this.clickEffect?.resize();
    this.updateTopBar();
  }

  private showTopBar(isVisible: boolean): void {
    this.isTopBarWanted = isVisible;
    this.updateTopBar();
    if (isVisible && this.chat) this.chat.visible = true;
    this.idleWatch.restart();
  }

  private makeRoomForTitle(screen: Sprite | null): void {
    const { topIns, isChangeTopGoodsShow } = (screen ?? {}) as { topIns?: unknown; isChangeTopGoodsShow?: boolean };
    const hasTitle = topIns instanceof TopInsAuto && topIns.visible;
    // Screens that deal in something of their own want the bar to show how much there is of it, unless they lie over it.
    const wantsBar = isChangeTopGoodsShow === true && screen!.zOrder < topBarOrder;
    this.isTitleShown = hasTitle && (GlobalConfig.isYeGame || !wantsBar);
    if (this.topBar) placeTopBar(this.topBar, this.isTitleShown ? screen : null);
    this.title = hasTitle ? topIns : null;
    this.updateTopBar();
    this.dimBars();
  }

  /**
   * Darkens the bars like everything under the veil of a pop-up, although they lie over it; the bottom bar also when no
   * tab can be chosen. Beside a price the top bar stays bright, as it tells what the player has.
   */
  private dimBars(): void {
    if (GlobalConfig.isYeGame) return;
    const top = popUpInFront() as BaseDialog | null;
    // A pop-up below a page darkens nothing, though it stays in sight until the page's ground has come.
    const isUp = top !== null && !top.isFullScreen && !isBelowPage(top);
    const popUp = isUp && dialogs.modalMask.alpha > 0 ? top : null;
    const liesUnderVeil = (bar: Sprite) => popUp !== null && isAbove(bar, popUp);
    const { bottomBar } = this;
    if (bottomBar) {
      bottomBar.isVeiled = liesUnderVeil(bottomBar);
      bottomBar.filters = bottomBar.isVeiled || bottomBar.isLocked ? FilterUtil.veilFilter : null;
    }
    if (!this.topBar) return;
    const isDark = liesUnderVeil(this.topBar) && !popUp?.dealsInItems;
    this.topBar.filters = isDark ? FilterUtil.veilFilter : null;
    // A tap on the dark bar counts as one beside the pop-up.
    this.topBar.mouseEnabled = !isDark;
  }

  private updateTopBar(): void {
    if (!this.topBar) return;
    // Until the next screen is there, the bar would lie on the field of the fight that has ended.
    this.topBar.visible = this.isTopBarWanted && pageInFront() !== null && (GlobalConfig.isRoomy || !this.isTitleShown);
    this.topBar.leaveOpen(this.isTitleShown ? GlobalConfig.DesignDeviceW : 0);
    // The plaque of the title would peep out under the bar that covers it.
    if (this.title) this.title.alpha = this.coversTitle ? 0 : 1;
    this.showPurses();
  }

  /** Whether the bar stands where titles do. Places such as islands lie over it. */
  private get coversTitle(): boolean {
    const page = pageInFront();
    return this.topBar?.visible === true && !this.isTitleShown && (!page || isAbove(this.topBar, page));
  }

  private showPurses(): void {
    const { topBar, title } = this;
    if (!topBar) return;
    // In a wide window the bar can also be seen beside a screen, unless it lies under the veil of that screen.
    const isSeenOver = (screen: BaseDialog) => isAbove(topBar, screen) || (GlobalConfig.isRoomy && !screen.isModal);
    showPurses((screen) => topBar.visible && isSeenOver(screen));
    const { excursion_y, uiScale } = GlobalConfig;
    const top = excursion_y + (this.coversTitle ? barHeight * uiScale : 0);
    this.bottomBar?.placeWayBack(top, Boolean(title?.getChildByName('purse')));
  }

  private showBottomBar(): void {
    if (!this.bottomBar) return;
    this.bottomBar.alpha = 1;
    // Over maps nobody changes tabs: only the way back is left.
    this.bottomBar.tabs.visible = !this.barlessScreens.areShown;
    // While a fight hides its screens, the way back would close one that comes again only after the fight.
    const isFighting = LayerManager.currentMap?.isAutoFight === false;
    const isWanted = this.isBackBarShown ? !(isFighting && UIUtil.isHideAllUi) : !this.barlessScreens.areShown;
    this.bottomBar.visible = isWanted && !this.isBarCovered;
    this.bottomBar.updateWayBack();
  }

  private liesOverTabs(screen: Sprite | null): boolean {
    const { bottomBar } = this;
    if (!GlobalConfig.isYeGame || !bottomBar || !(screen instanceof Dialog) || GameValues.isPlace(screen)) return false;
    return isAbove(screen, bottomBar);
  }

  // ---- tabs ----

  private openTab(index: number): void {
    const { currentTab } = this;
    const tab = MenuEventVO.getMenuEventVoByIndex(index);
    const openEvent = tab && PanelEventConstants.panelIdEventDic.get(tab.sys_id);
    // A tab without a screen would leave the player before an empty stage.
    if (!tab || !SystemAccess.isSysOpen(tab.sys_id) || !hasScreen(openEvent)) {
      // The bar marks the tab that stays. Asking for the closed one again would never end.
      if (currentTab && currentTab.index !== index) {
        this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, currentTab.index);
      }
      return;
    }
    if (currentTab && !this.leaveTab(currentTab, tab)) return;
    this.currentTab = tab;
    this.isAfterFight = false;
    const isWatchingFight = index === TAB_GUAJI && LayerManager.runningFight(GameConst.MATCH_TYPE_MAIN_BATTLE);
    if (!isWatchingFight) this.dispatchEvent(openEvent);
    this.bottomBar?.btnTexture(index);
    this.showTopBar(true);
  }

  /** Clears what lies over the present tab's dialog. Returns false when that is all there is to do. */
  private leaveTab(current: MenuEventVO, next: MenuEventVO): boolean {
    const isSame = current.index === next.index;
    // First of all: the new tab's dialog may be there as soon as others close.
    if (!isSame) this.waiting_close_event = current.close_event;
    if (GlobalConfig.isYeGame) {
      if (places.includes(next.index)) LayerManager.closeAllDialog(current.clsName);
    } else if (isSame) {
      if (next.index === TAB_HEROES) this.dispatchEvent(ModuleCommand.UPDAE_HERO_ACT_LIST_DIALOG);
      if (LayerManager.closeAllDialog(current.clsName)) return false;
    }
    closeDialogsOver(current.clsName);
    return true;
  }

  /** Closes the former tab's dialog, as the new one is there. */
  private closeFormerTab(): void {
    const closing = this.waiting_close_event;
    if (!closing) return;
    this.waiting_close_event = '';
    const index = this.getCurTabIndex();
    if (GlobalConfig.isYeGame) {
      if (index === TAB_GUAJI) this.dispatchEvent(ModuleCommand.CLOSE_CITY_DIALOG);
      else if (index === TAB_CITY) this.dispatchEvent(ModuleCommand.CLOSE_GUA_JI_DIALOG);
      else if (placeClosings.includes(closing)) return;
    }
    this.dispatchEvent(closing);
  }

  // ---- after fights ----

  /**
   * Opens the present tab again when the player has left the screens that came after a fight: otherwise nothing would
   * be there.
   */
  private fillEmptyStage(): void {
    if (this.topBar?.parent && !LayerManager.currentMap && isNothingOpen()) {
      this.openTab(this.selectTabIndex);
    }
  }

  private reopenTab(): void {
    const index = this.getCurTabIndex();
    this.isAfterFight = true;
    if (this.closeAllDialog && index !== this.selectTabIndex) this.openTab(index);
    this.closeAllDialog = true;
    this.endFight();
  }

  /**
   * Does what a won fight has left to do. That waits until the level-up reward was seen, and for any other fight that
   * has begun meanwhile.
   */
  private endFight(): void {
    const { isNeedChangeScene, changeSceneType: matchType } = GuaJiDataCenter;
    const isRunning = LayerManager.runningFight(matchType);
    if (!isNeedChangeScene || (LayerManager.currentMap && !isRunning)) return;
    forgetEndedFight();
    if (isRunning) this.dispatchEvent(ModuleCommand.TO_AUTO_FIGHT);
    if (matchType === GameConst.MATCH_TYPE_MAIN_BATTLE) this.goOnWithStory();
  }

  private goOnWithStory(): void {
    const script = ConfigManager.getCfgChapterDialog(2, GuaJiDataCenter.instance.curPass);
    if (!script) return;
    // Until the story has been told, no guide leads away from the place where it belongs.
    GuideMgr.ins.setHideGuideUI(true, ScriptDialog.name);
    // A companion who joins with the victory speaks first and is celebrated then: everything but a new level waits.
    hold(!allComing().some(({ eventName }) => eventName === ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG));
    const tell = () => {
      hold(false);
      PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_SCRIPT_DIALOG, script.script_id, storyOrder);
    };
    engine.timer.once(storyDelayMs, this, doings.postponed(tell));
  }

  // ---- new systems ----

  /**
   * Announces systems that open together: only the most important one gets a dialog. Each system has that chance once.
   */
  private announceSystem(...systems: NewTipsVo[]): void {
    let chosen: NewTipsVo | null = null;
    for (const system of systems.sort((a, b) => b.open_tips_index - a.open_tips_index)) {
      const key = `${system.eventId}_${system.childId}`;
      const isAnnounced = system.open_tips_index >= lowestAnnounced && system.isTips;
      if (isAnnounced && !this.newMenuOpenTips.has(key)) chosen ??= system;
      this.newMenuOpenTips.add(key);
    }
    if (!chosen) return;
    this.isAnnouncedLater = doings.comesByItself;
    const isLedOn = this.isAnnouncedLater && isReading() && GuideMgr.ins.isGuideing;
    // The announcement would cover where a guide's hand points: the guide goes on when it closes.
    if (!isLedOn) GuideMgr.ins.setHideGuideUI(true, announcement);
    const announce = () => PopUpWindows.showInTurn(ModuleCommand.OPEN_MENU_SYSTEM_OPEN_DIALOG, chosen);
    engine.timer.once(announceDelayMs, this, doings.postponed(announce));
  }

  /**
   * Lets guides lead on a page that the player has opened meanwhile: the announcement waits, and covers nothing there.
   */
  private letGuidesLead(): void {
    const isWaiting = this.isAnnouncedLater && GuideMgr.ins.isHiddenBy(announcement);
    if (!isWaiting || !isReading() || PopUpWindows.isShowing || isResultOpen()) return;
    // A guide that begins at a main tab would take the player away from his page.
    if (!GuideMgr.ins.getCurCfg()?.main_tab) GuideMgr.ins.setHideGuideUI(false, announcement);
  }
}

function forgetEndedFight(): void {
  GuaJiDataCenter.changeSceneType = 0;
  GuaJiDataCenter.isNeedChangeScene = false;
}

function isAbove(one: Sprite, other: Sprite): boolean {
  if (one.zOrder !== other.zOrder) return one.zOrder > other.zOrder;
  return dialogs.getChildIndex(one) > dialogs.getChildIndex(other);
}

/** The bar lies over ordinary dialogs, but goes under their mask with the title that it stands beside. */
function placeTopBar(bar: Sprite, titled: Sprite | null): void {
  const popUp = popUpInFront();
  const placeOf = (child: Sprite) => dialogs.children.indexOf(child);
  if (!titled || !popUp || popUp.zOrder >= topBarOrder || placeOf(popUp) <= placeOf(titled)) {
    bar.zOrder = topBarOrder;
    return;
  }
  bar.zOrder = popUp.zOrder;
  const place = placeOf(popUp);
  dialogs.addChildAt(bar, placeOf(bar) < place ? place - 1 : place);
  dialogs.keepMaskUnderDialog();
}

function placeInMiddle(layer: Sprite, y: number): void {
  const { DeviceW, uiScale } = GlobalConfig;
  layer.scale(uiScale);
  layer.pos(Math.floor((DeviceW - Math.ceil(layer.width * uiScale)) / 2), y);
}

function closeDialogsOver(name: string): void {
  for (const child of [...dialogs.children].reverse()) {
    if (child.name === name) return;
    const dialog = child as Dialog & { _hold_?: boolean };
    if (!(child instanceof Dialog) || child.destroyed || dialog._hold_ || GameValues.isYegameFullPanel(child)) continue;
    child.giveWay(Dialog.CANCEL);
  }
}
