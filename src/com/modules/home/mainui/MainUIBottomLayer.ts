import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { isAtHome, pageInFront, screenInFront } from '#core/sight';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import type { Button } from '#engine/ui/Button';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { fightLockTip } from '#modules/campaign/fight/fightLockTip';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HandEff } from '#modules/start/guide/HandEff';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import { mainui_bottomUI } from '#res/mainui/mainui_bottomUI';
import { nameAtRest } from '#ui/controls/nameAtRest';
import { conditionLabel } from '#ui/controls/showLock';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogBackManager } from '#ui/dialogs/DialogBackManager';
import { openScreen } from '#ui/dialogs/openScreen';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { MenuEventVO } from '#ui/tabs/MenuEventVO';
import { MainOpenTipsView } from '#ui/tips/MainOpenTipsView';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { waitsFor } from '#ui/waitsFor';
import { leaveByEscape } from './escapeKey.ts';

const { TAB_CITY, TAB_GUAJI, TAB_FAMILY, TAB_RECHARGE } = MainIconConst;
const buttonTabs = [1, 2, 3, 4, 5, 6, 7] as const;
type ButtonTab = (typeof buttonTabs)[number];
const hasButton = (tab: number): tab is ButtonTab => (buttonTabs as readonly number[]).includes(tab);
/** The main tab of the national war. It has no button of its own: that of tab 4 turns to it. */
const warTab = 8;
const growing: readonly number[] = [3, 5, 6, 7];
const chosenScale = 1.1;
const turnMs = 300;
/** Says where the turned tab leads, until the player has gone there once. It ends before the buttons of the march. */
const wayToWar = { words: '再点前往国战', knownKey: 'way_to_war', shownMs: 5000, x: 22, y: -64 };
/** How far the help keeps from the right edge of the screen. */
const screenEdge = 20;
/** The same where a screen's purse stands at that edge. */
const besidePurse = 590;

/** The main screen, to which the bar tells what the player wants. */
interface MainScreen {
  selectTabIndex: number;
}

/** The row of main tabs at the foot of the screen. It decides whether a tab may be chosen now. */
export class MainUIBottomLayer extends mainui_bottomUI {
  /** Closing all dialogs leaves the bar alone. */
  _hold_!: boolean;
  /**
   * The tab that was chosen last. In the wide layout, the `selectTabIndex` of the main screen is another one: that of
   * the place below.
   */
  selectTabIndex!: number;
  private screen!: MainScreen;
  /** Whether tab 4 shows the national war instead of the idle screen. */
  private showsWar!: boolean;
  /** Whether a pop-up has darkened the bar. */
  isVeiled!: boolean;

  constructor(screen: MainScreen) {
    super(screen);
  }

  protected override initData(screen: MainScreen): void {
    this.screen = screen;
    this._hold_ = true;
    this.selectTabIndex = -1;
    this.showsWar = false;
    this.isVeiled = false;
  }

  /**
   * Whether the bar answers taps. Under the veil of a pop-up it leaves them to that, like everything below it, unless
   * the pop-up has only just come, or a guide points at a tab.
   */
  override get takesPointer(): boolean {
    const isLeftAlone = this.isVeiled && !this.guideTar && !screenInFront()?.isFresh;
    return super.takesPointer && !isLeftAlone;
  }

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99992;
    this.mouseThrough = true;
    this.drawAnew();
    this.updateRecharge();
  }

  protected override addClick(): void {
    for (const tab of buttonTabs) {
      const click = this.addOnClick(this, this.buttonOf(tab), () => this.bottomMenuItemClick(tab));
      click.musicId = MusicUtil[`MAIN_MENU_CLICK_${tab}`];
    }
    this.addOnClick(this, this.backBtn, this.goBack);
    this.addOnClick(this, this.helpBtn, this.openHelp);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, this, this.onRequestTab);
    this.addEventListener(ModuleCommand.GUIDE_CHECK, this, this.checkGuide);
    this.addEventListener(ModuleCommand.GUIDE_MAIN_TAB, this, this.onGuideTab);
    this.addEventListener(ModuleCommand.CHECK_TAB_FLY_POS, this, this.tellPlace);
    this.addEventListener(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, this, this.updateRecharge);
    this.addEventListener(ModuleCommand.ATTR_CHANGE_VIP_LEVEL, this, this.showVipHand);
    this.addEventListener(ModuleCommand.UPDATE_NEW_VIP_HAND, this, this.onVipHand);
    this.addEventListener(ModuleCommand.SHOW_GUOZHAN, this, this.showIdlePicture);
    this.addEventListener(ModuleCommand.SHOW_BOTTOM_BACK, this, this.showBackBar);
    nameAtRest(this);
    engine.stage.on(EventType.KEY_DOWN, this, (event: StageEvent) =>
      leaveByEscape(event, this.showback.visible ? this.backBtn : null),
    );
  }

  override destroy(destroyChild = true): void {
    engine.stage.offAllCaller(this);
    super.destroy(destroyChild);
  }

  private nodeOf(prefix: 'redPo' | 'tips', tab: number): Sprite {
    return this[`${prefix}${tab as ButtonTab}`];
  }

  private buttonOf(tab: ButtonTab): Button {
    return this[`icon${tab}`];
  }

  private markOf(tab: ButtonTab): Image {
    return this[`selectImg${tab}`];
  }

  protected override Refresh(): void {
    for (const { index, sys_id } of MenuEventVO.menuMap.values()) {
      this.SetRedPoint(this.nodeOf('redPo', index), RedPointMgr.ins.IsCheckRedPoint(sys_id));
      this.SetNewTips(this.nodeOf('tips', index), NewTipsMgr.ins.IsCheckNewTip(sys_id));
    }
    this.updateLocks();
  }

  // ---- choosing a tab ----

  /** Chooses a tab, if it may be chosen now. `isClickOpen` tells that the player did it. */
  bottomMenuItemClick(index: number, isClickOpen = true): void {
    if (this.isRefused(index)) return;
    // In wide pages the other tabs lie over the place that they lead back to.
    const isReturn = index === this.screen.selectTabIndex && !isClickOpen;
    // Over the march may lie what a mission has led to: then the tab leads back from there, and not on to war.
    const front = screenInFront();
    const isAway = front !== null && !GameValues.isPlace(front);
    this.selectTabIndex = index;
    const isPlace = index === TAB_CITY || index === TAB_GUAJI;
    if (!GlobalConfig.isYeGame || isPlace) this.screen.selectTabIndex = index;
    hooks.fights.isManuChange = false;
    this.dispatchEvent(ModuleCommand.ON_MAIN_TAB_CHANGER, index);
    if (isClickOpen) this.dispatchEvent(ModuleCommand.ON_CLICK_MAIN_TAB_CHANGER, index);
    if (index !== TAB_GUAJI) {
      this.showIdlePicture();
      return;
    }
    // Unless the change of tabs has gone back to a fight already.
    if (!hooks.fights.isManuChange) LayerManager.rebackFight(GameConst.MATCH_TYPE_MAIN_BATTLE, false);
    if (isClickOpen) this.turnToWar(isAway);
    // A player who comes back finds the war there at once: a first click would have nothing else to do.
    else if (isReturn) this.setTabPicture(isWarOpen());
  }

  /** Whether a tab can't be chosen now. The player learns why, except where the guide makes it plain. */
  private isRefused(index: number): boolean {
    const fightLock = fightLockTip();
    if (fightLock !== null) {
      TipsUtil.showTips(fightLock);
      return true;
    }
    if (GuideConst.newVipHand) HandEff.removeEff(this.icon7);
    if (index === TAB_FAMILY && !SystemAccess.isSysOpen(PanelEventConstants.FAMILY)) return true;
    if (index === TAB_RECHARGE && !GlobalConfig.showRecharge) {
      TipsUtil.showTips('敬请期待');
      return true;
    }
    if (GuideMgr.ins.isClickMenu || GuideConst.isWorldScene || GuideConst.isMazeTavern) {
      const isSilent = index === TAB_GUAJI && !GuideMgr.ins.isClickMenu && !GuideConst.isWorldScene;
      if (!isSilent) TipsUtil.showTips('请按指引操作!');
      return true;
    }
    return GuideConst.isOpenWarCity || (index === this.selectTabIndex && hooks.fights.isManuChange);
  }

  /** A first click on tab 4 turns its picture to the national war, the next one enters it: not the second of a double one. */
  private turnToWar(isAway: boolean): void {
    if (!isWarOpen()) return;
    if (!this.showsWar) {
      this.setTabPicture(true);
      this.explainTurn();
    } else if (!isAway && !engine.pointer.isTappingOn && WarDataCenter.instance.checkWar()) {
      LocalStorageUtil.setUserLocalStorage(wayToWar.knownKey, true);
      this.showIdlePicture();
      openScreen(PanelEventConstants.panelIdEventDic.get(warSystem()));
    }
  }

  private explainTurn(): void {
    if (LocalStorageUtil.CheckUserLocalStorage(wayToWar.knownKey)) return;
    const bubble = MainOpenTipsView.addTip(this.icon4, wayToWar.words)!;
    bubble.pos(wayToWar.x, wayToWar.y);
    this.timer.once(wayToWar.shownMs, this, this.endExplanation);
  }

  private endExplanation(): void {
    MainOpenTipsView.removeTip(this.icon4);
  }

  private showIdlePicture(): void {
    this.endExplanation();
    this.setTabPicture(false);
  }

  /** Turns the picture of tab 4 like a coin, so that the player sees that his next tap leads elsewhere. */
  private setTabPicture(showsWar: boolean): void {
    if (showsWar === this.showsWar) return;
    this.showsWar = showsWar;
    this.showWayOfTab();
    const picture = showsWar ? this.guozhan : this.jianImg;
    Tween.clearAll(picture);
    picture.scaleX = 1;
    Tween.from(picture, { scaleX: 0 }, turnMs, { ease: ease.backOut });
  }

  /** While a page lies over the march, the turned tab leads back there first, and says so. */
  private showWayOfTab(): void {
    const page = pageInFront();
    const isAway = page !== null && !GameValues.isPlace(page);
    if (isAway) this.endExplanation();
    this.guozhan.visible = this.showsWar && !isAway;
    // The red points that call to the march don't call to war.
    this.jianImg.visible = this.redPo4.visible = !this.guozhan.visible;
  }

  private onRequestTab(index: number): void {
    if (hasButton(index)) this.bottomMenuItemClick(index, false);
  }

  /** Chooses the first tab, or the one at which a guide begins. */
  setMenuItem(index: number): void {
    const step = GuideMgr.ins.getCurCfg();
    this.bottomMenuItemClick(step?.step === 0 && step.main_tab > 0 ? step.main_tab : index);
  }

  /** Marks the tab that has opened. */
  btnTexture(index: number): void {
    for (const tab of buttonTabs) {
      const isChosen = tab === index;
      this.markOf(tab).visible = isChosen;
      this.buttonOf(tab).scale(isChosen && growing.includes(tab) ? chosenScale : 1);
    }
    // Whoever stands in the city sees there what calls.
    this.redPo1.visible = index !== TAB_CITY;
  }

  // ---- what is closed ----

  get isLocked(): boolean {
    return fightLockTip() !== null;
  }

  private updateLocks(): void {
    for (const tab of buttonTabs)
      this.updateLock(tab, this.buttonOf(tab), tab !== TAB_RECHARGE || GlobalConfig.showRecharge);
    this.updateLock(warTab, this.guozhan, true);
  }

  private updateLock(tab: number, holder: Sprite, isShown: boolean): void {
    const name = `open_level${tab}`;
    const label = holder.getChildByName(name) as Label | null;
    const system = MenuEventVO.getMenuEventVoByIndex(tab);
    if (!isShown || !system || SystemAccess.isOpen(system.sys_id)) {
      label?.destroy();
      return;
    }
    (label ?? holder.addChild(lockLabel(name))).text = inShortLines(waitsFor(system.sys_id));
  }

  private updateRecharge(): void {
    const { showRecharge } = GlobalConfig;
    this.icon7.mouseEnabled = this.icon7.visible = this.redPo7.visible = showRecharge;
  }

  // ---- guide ----

  private checkGuide(): void {
    if (!GuideMgr.ins.isOpenGuide || BaseDialog.getMaxDialogOrder() > this.zOrder) return;
    const step = GuideMgr.ins.getCurCfg();
    const isBehindBackBar =
      this.showback.visible && step?.ui_name === this.name && !step.btn_name.includes(this.showback.name);
    if (isBehindBackBar) HandEff.addEff(this.backBtn);
    // The shade around the hand would lie over what the player has open, and keep his taps from it.
    if (isBehindBackBar || isPlayerElsewhere()) {
      this.hideHand();
    } else {
      this.dispatchEvent(ModuleCommand.GUIDE_SHOW_HAND, { uiPanel: this });
    }
  }

  private hideHand(): void {
    if (this.guideTar) this.dispatchEvent(ModuleCommand.GUIDE_HIDE_HAND, this.guideTar);
  }

  private onGuideTab(): void {
    const tab = GuideMgr.ins.isOpenGuide ? (GuideMgr.ins.getCurCfg()?.main_tab ?? 0) : 0;
    if (tab > 0) this.timer.frameOnce(1, this, this.dispatchEvent, [ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab]);
  }

  /** Points at the recharge tab, where something waits for a new VIP level. */
  private showVipHand(): void {
    if (GuideMgr.ins.curGuideId > 0) return;
    GuideConst.newVipHand = true;
    if (this.screen.selectTabIndex !== TAB_RECHARGE) HandEff.addEff(this.icon7);
  }

  private onVipHand(): void {
    if (!GuideConst.newVipHand) HandEff.removeEff(this.icon7);
  }

  // ---- back bar ----

  /**
   * Places the way back this far below the upper edge of the stage. The help stands at the other side, unless the title
   * has a purse there.
   */
  placeWayBack(top: number, hasPurse: boolean): void {
    this.showback.y = (top - this.y) / this.scaleY;
    this.helpBtn.right = hasPurse ? besidePurse : screenEdge;
  }

  /**
   * Shows the way back and the help that belong to the screen in front. Pop-ups have a way out of their own: the arrow
   * would shine above their veil.
   */
  updateWayBack(): void {
    const top = screenInFront();
    const panels = DialogBackManager.instance;
    const helpId = panels.getPanelHelpId(top);
    this.backBtn.visible = !top?.isModal || panels.isWayBackOf(top);
    this.helpBtn.visible = helpId > 0;
    this.helpBtn.name = String(helpId);
    this.showWayOfTab();
  }

  private showBackBar(isShown: boolean): void {
    this.showback.visible = isShown;
    this.checkGuide();
  }

  private goBack(): void {
    DialogBackManager.instance.removeOnePanel();
    HandEff.removeEff(this.backBtn);
    this.dispatchEvent(ModuleCommand.GUIDE_CHECK);
  }

  private openHelp(): void {
    const page = Number(this.helpBtn.name);
    if (page > 0) this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, page);
  }

  // ---- flying icons ----

  /** Tells where a tab lies on the stage, for an icon that flies there. */
  private tellPlace(tab: number): void {
    if (!hasButton(tab)) return;
    const button = this.buttonOf(tab);
    const middle = new Point(button.width >> 1, button.height >> 1);
    this.dispatchEvent(ModuleCommand.RECEIPT_FLY_TAR_POS, button.localToGlobal(middle));
  }
}

const warSystem = () => MenuEventVO.getMenuEventVoByIndex(warTab)?.sys_id ?? 0;
const isWarOpen = () => warSystem() > 0 && SystemAccess.isOpen(warSystem());

/** Whether the player has opened something by himself: then the guide waits until he comes back. */
function isPlayerElsewhere(): boolean {
  const front = screenInFront();
  return front !== null && !isAtHome() && !GameValues.isPlace(front) && !GuideMgr.ins.hasLedTo(front);
}

function lockLabel(name: string): Label {
  const label = conditionLabel(name, 20, 98);
  label.anchorY = 1;
  label.pos(0, 62);
  return label;
}

/** Levels fit in a line; other conditions take one of their own. */
const inShortLines = (text: string) => (text.length > 6 ? text.replace('解锁', '\n解锁') : text);
