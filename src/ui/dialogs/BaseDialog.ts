import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { isLed } from '#core/leading';
import { addCallNum } from '#core/log/callNumMap';
import { Connection } from '#core/net/Connection';
import { doings } from '#core/net/Doings';
import { pageInFront } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import type { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { AnimationManager } from '../animation/AnimationManager.ts';
import { UIButton } from '../controls/UIButton.ts';
import { endMusicOf, playClosingMusic, playOpeningMusic, soundFight } from '../sound/dialogMusic.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { MenuEventVO } from '../tabs/MenuEventVO.ts';
import type { UITab } from '../tabs/UITab.ts';
import { UIUtil } from '../UIUtil.ts';
import { type Kind, mayComeUp } from './comingUp/kinds.ts';
import { isResult, isResultOpen } from './comingUp/results.ts';
import { isBringingNews } from './comingUp/turns.ts';
import { DialogArrival } from './DialogArrival.ts';
import { DialogBackManager } from './DialogBackManager.ts';
import { addDebugTitle, addWideDecorations } from './dialogDecorations.ts';
import { drawReading } from './drawReading.ts';
import { holdsNewText } from './keepText.ts';
import { PlacedDialog } from './PlacedDialog.ts';
import { PopUpWindows } from './PopUpWindows.ts';
import { askAnew, openAsking } from './questions.ts';
import { screenHooks } from './screenHooks.ts';
import { leaveAsking, type Unsaved } from './unsaved.ts';

/** How often to look whether the player has done with what he has in hand. */
const lookMs = 500;

/**
 * Base of every dialog: how it opens, closes, and leaves the screen for a while. It loads its resources behind the wait
 * overlay (`DialogArrival`), then builds its scene; runs `initUI`, `addEvent` and `addClick` at its first opening and
 * `onOpen` at each. Its constructor must not touch children of the scene: they exist from the opening on.
 */
export class BaseDialog extends PlacedDialog {
  static readonly wideLayout: WideLayout = {};

  /** The first-open steps haven't run yet. */
  isfirstTime = true;
  /** What has to be loaded before the dialog is built; unless it says otherwise, the pictures of its scene's folder. */
  resName: string | string[] | null = UrlConfig.atlasOfScene((this.constructor as typeof BaseDialog).scene);
  /** The wait overlay shows meanwhile and goes when the dialog is open. */
  isShowLoading = true;
  /** Counts among the dialogs that lie over a guide's target. */
  isShowGuide = true;
  /** Closing by its event only takes it off the screen; the next open event brings it back. */
  isSingle = false;
  /** Players pay here with silver or gold, though the dialog may cover the bar that shows how much they have. */
  isPaidHere = false;
  /** A page that shows by itself how much there is of these: pop-ups over it needn't say it again. */
  itemsInSight: readonly number[] = [];
  /** While it is on top, the top bar shows the dialog's own two items. */
  isChangeTopGoodsShow = false;
  /** The player looks something up here. Whoever has gone on before the answer came isn't shown it later. */
  isLookup = false;
  /** 1 for the fight screen. */
  dialogtype = 0;
  /** Survives closing all dialogs and is never hidden by others. */
  _hold_ = false;
  /** Stays visible under a full-screen dialog. */
  _visible_ = false;
  /** Something has changed while the dialog was off the screen. */
  private isStale = false;
  /** A light or digits still run for what the player has just won: nothing else tells it until `endSuspense`. */
  isInSuspense = false;
  /** It has come by itself, and opens when the player is free. */
  isWaiting = false;
  /** The player has confirmed it, and the server hasn't heard of that yet. */
  isGoing = false;
  /** Whether the event that it belongs to has ended. */
  isEventOver?: () => boolean;
  /** The tabs of its pages. */
  pageTabs: UITab | null = null;
  /** The tab that somebody who comes back will see as soon as it is open. */
  private wantedTab: number | undefined;
  private readonly arrival = new DialogArrival(this);

  constructor(param: unknown = null) {
    super();
    openAsking(this, () => this.initData(param));
    this.autoDestroyAtClosed = true;
    this.name = this.constructor.name.replaceAll('_', '');
    this.checkZorder();
    this.isAutoHide = true;
  }

  /** The dialog that lies above all others, whether or not it can be seen. */
  static getTopShowDialog(): BaseDialog | null {
    return dialogs.topDialog((dialog) => dialog instanceof BaseDialog) as BaseDialog | null;
  }

  // ---- opening ----

  /** Loads the dialog's resources where it has some, then opens it. */
  override open(
    closeOther = true,
    param: Parameters<this['onOpen']>[0] | null = null,
    isMode = true,
    isLoadingProgress = true,
  ): void {
    const hasWaited = this.isWaiting;
    this.isWaiting = isLoadingProgress && this.hasToWait;
    if (this.isWaiting) {
      if (this.isLookup) this.close();
      else this.arrival.loadInSilenceThen(() => this.open(closeOther, param, isMode), this.unaskedKind);
      return;
    }
    // To be asked now: when it has loaded its resources, nobody knows any more what it was opened by.
    if (!this.parent) this.isUnexpected = isBringingNews();
    if (this.parent || hasWaited) this.rise();
    doings.enter(this);
    const openNow = () => this.afterRes(closeOther, param, isMode);
    if (this.arrival.files.length === 0) openNow();
    else this.arrival.loadThen(openNow, isLoadingProgress, isMode);
  }

  /** The kind by which it waits when nobody has asked for it; undefined for news. */
  protected get unaskedKind(): Kind | undefined {
    return undefined;
  }

  /** What comes by itself doesn't come over what the player is doing, nor does it keep him from tapping while it loads. */
  protected get hasToWait(): boolean {
    const isOrdinary = !this.parent && !this._hold_ && this.zOrder >= 0;
    if (!isOrdinary) return false;
    // Several fights may end together: each result waits until the one before is closed.
    if (isResult(this) && isResultOpen(this)) return true;
    const isWanted = this.isLookup || isResult(this);
    const isWelcome =
      mayComeUp(isWanted ? 'result' : (this.unaskedKind ?? 'news')) && (isWanted || this.arrival.files.length === 0);
    return (this.isLookup && doings.isPassedOver) || (doings.comesByItself && !isWelcome);
  }

  static toLoadRes(resName: string | string[], callback: Handler, priority = 1): void {
    loader.load(resName, callback, null, null, priority);
  }

  /** Parts of its scene may ask for what they show, too. */
  override buildView(): void {
    addCallNum(this.name);
    openAsking(this, () => super.buildView());
  }

  private afterRes(closeOther: boolean, param: unknown, isMode: boolean): void {
    if (this.destroyed) return;
    this.isModal = isMode;
    UIUtil.endHiding(this);
    this.buildView();
    // One that is open already and comes to the top must not close itself.
    if (closeOther) LayerManager.closeAllDialog(this.parent ? this.name : undefined);
    super.open(false, param);
  }

  /** Opens without loading `resName` first: only login and loading screens do. */
  override show(closeOther = false, _showEffect = false, isMode = true): void {
    this.isModal = isMode;
    super.open(closeOther);
  }

  override popup(closeOther = false): void {
    this.show(closeOther);
  }

  protected override onOpened(param: unknown = null): void {
    const isFirst = this.isfirstTime;
    const draw = () => {
      if (isFirst) this.openFirst();
      this.onOpen(param);
    };
    openAsking(this, () => drawReading(this, draw));
    // It may have found that there is nothing to show.
    if (this.destroyed) return;
    this.chosenTab = this.wantedTab;
    if (GlobalConfig.isYeGame) addWideDecorations(this);
    if (isFirst) this.callLater(() => this.arrival.comeIntoSight());
    DialogBackManager.instance.addPanel(this);
    this.takeRoomOfChat();
    this.updateDialog();
    this.callLater(this.checkGuide);
    this.callLater(this.firstOpenGuide);
  }

  get chosenTab(): number | undefined {
    return this.pageTabs?.selectData.childId;
  }

  /** Bars on which nothing is chosen yet are rows of buttons: none of them is pressed. */
  set chosenTab(id: number | undefined) {
    const { pageTabs: bar } = this;
    this.wantedTab = this.isfirstTime ? id : undefined;
    if (id === undefined || !bar || bar.selectedIndex < 0 || id === this.chosenTab) return;
    bar.selectedIndex = bar.getIdToIndex(id);
  }

  private openFirst(): void {
    const close = this.getChildByName(Dialog.CLOSE);
    // Pop-ups let taps beside their frame reach the mask, which closes them.
    if (close instanceof Button && close.skin !== `${UrlConfig.COMMON_PATH}btn_back.png`) this.mouseThrough = true;
    this.LoadBg();
    // Before the subclass's listeners: they lay out by the new measures.
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.onScreenSize);
    this.initUI();
    this.addEvent();
    this.addClick();
    this.initHelpBtn();
    addDebugTitle(this);
    this.playUIMusic();
    this.isfirstTime = false;
    this.addEventListener(ModuleCommand.GUIDE_CHECK, this, this.checkGuide);
    // The hide-all state had made the mask invisible.
    if (dialogs.modalMask.alpha === 0) dialogs.modalMask.alpha = dialogs.maskAlpha;
    this.reachEdges();
  }

  // ---- closing ----

  protected override onClick(event: StageEvent): void {
    const { target } = event;
    UIButton.getPathName(target);
    this.btnClick(target.name);
    if (target.name === Dialog.CLOSE) this.OnClickCloseBtn();
    super.onClick(event);
  }

  protected OnClickCloseBtn(): void {
    this.soundClosing();
  }

  /** Beside a form in which the player has written, he taps to put the keyboard away. */
  override get isTapBesideIgnored(): boolean {
    return holdsNewText(this);
  }

  override tappedBeside(): void {
    this.soundClosing();
    super.tappedBeside();
  }

  private soundClosing(): void {
    this.playCloseMusic();
    GameSoundManager.instance.musicIdPlay(MusicUtil.CLOSE_CLICK);
  }

  // ---- what the player has in hand ----

  /** What he has made here and would lose with the screen; null when that is nothing, or can't be saved so. */
  get unsaved(): Unsaved | null {
    return null;
  }

  /** Asks first whoever leaves by one of the screen's own ways. What it closes by itself, it has saved. */
  override close(type?: string): void {
    const close = () => super.close(type);
    if (type === Dialog.CLOSE) leaveAsking(this, this.inHand, close);
    else if (type !== Dialog.CANCEL && this.liesOverOthers && Connection.instance.unheard.isAsking)
      this.closeWhenHeard(close);
    else close();
  }

  /**
   * A pop-up goes as the player confirms it. If what he has asked for gets lost with the line, it is there again, with all
   * that he has chosen; not if only the answer was lost. A tap that was meant for what it has covered confirms nothing.
   */
  private closeWhenHeard(close: () => void): void {
    if (engine.pointer.isUnmeant) return;
    this.guardWhatLiesBelow();
    this.isGoing = true;
    this.visible = false;
    const comeBack = () => {
      this.isGoing = false;
      this.visible = true;
    };
    const onLost = (isDone: boolean) => (isDone || !this.isCurrent ? close() : comeBack());
    Connection.instance.unheard.await({ onHeard: close, onLost });
  }

  /** Whether what the dialog asks or offers still exists: if not, it doesn't come back after a lost line. */
  protected get isCurrent(): boolean {
    return true;
  }

  private get liesOverOthers(): boolean {
    return this.isModal && !this.isFullScreen && this.parent !== null;
  }

  /**
   * Closes the dialog for something else. If the player has work in hand he is asked, or what comes by itself waits
   * until he has done.
   */
  override giveWay(type?: string, isLedAway = isLed()): boolean {
    const { inHand } = this;
    if (inHand && !isLedAway) this.timer.once(lookMs, this, this.giveWay, [type]);
    else leaveAsking(this, inHand, () => this.close(type));
    return this.destroyed;
  }

  private get inHand(): Unsaved | null {
    return this.isfirstTime || this.destroyed ? null : this.unsaved;
  }

  // ---- the end ----

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    const isMainTab = MenuEventVO.getMenuEventVoByClsName(this.name) !== undefined;
    if (isMainTab && !this.isfirstTime) AnimationManager.keepPictures(this.name, this);
    this.guardWhatLiesBelow();
    this.checkZorder(true);
    this.onClose();
    this.clean();
    super.destroy(destroyChild);
    endMusicOf(this.name);
    // Asked for on behalf of the layer: the dialog's own deferred calls have just ended with it.
    engine.later.add(LayerManager, LayerManager.checkMask);
    this.updateDialog();
    this.dispatchEvent(ModuleCommand.GUIDE_CHECK);
    DialogBackManager.instance.checkPanel();
    this.leaveRoomToChat();
    this.onDialogOpenOrClose();
  }

  /** A tap in the rhythm of those before is meant for this dialog, not for what it has covered. */
  private guardWhatLiesBelow(): void {
    const isMainScreen = this.zOrder < 0;
    if (this.isfirstTime || !this.visible || !this.mouseEnabled || isMainScreen) return;
    engine.pointer.ignoreLateTaps();
    doings.turn();
  }

  // ---- off the screen and back, for reusable dialogs ----

  onFront(_param: unknown = null): void {
    // The window may have changed meanwhile.
    this.onScreenSize();
    doings.enter(this);
    this.removeEventListener(ModuleCommand.GUIDE_CHECK, this, this.checkGuide);
    this.addEventListener(ModuleCommand.GUIDE_CHECK, this, this.checkGuide);
    this.dispatchEvent(ModuleCommand.GUIDE_CHECK);
    this.takeRoomOfChat();
    this.onDialogOpenOrClose();
    if (this.isStale) this.ApplyRefresh();
    this.isStale = false;
  }

  onBack(): void {
    // Nobody waits for its pictures any more: the others take taps again.
    this.isHeldBack = false;
    this.guardWhatLiesBelow();
    this.removeEventListener(ModuleCommand.GUIDE_CHECK, this, this.checkGuide);
    this.dispatchEvent(ModuleCommand.GUIDE_CHECK);
    this.leaveRoomToChat();
    this.onDialogOpenOrClose();
    // Who leaves a tab of the main screen is free for what has waited.
    engine.later.add(PopUpWindows, PopUpWindows.onDialogsChange);
  }

  override get visible(): boolean {
    return super.visible;
  }

  override set visible(value: boolean) {
    if (value === super.visible) return;
    super.visible = value;
    engine.later.add(BaseDialog, BaseDialog.refreshTopBar);
    const isMainScreen = this.zOrder < 0;
    if (value && !this.isfirstTime && !isMainScreen) this.callLater(this.comeBack);
  }

  private comeBack(): void {
    askAnew(this);
  }

  // ---- guide ----

  /** Shows the guide's hand when no other guide-taking dialog lies above this one, and hides it otherwise. */
  checkGuide(): void {
    if (this.isCoveredForGuide()) {
      if (this.guideTar) this.dispatchEvent(ModuleCommand.GUIDE_HIDE_HAND, this.guideTar);
      return;
    }
    this.dispatchEvent(ModuleCommand.GUIDE_SHOW_HAND, { uiPanel: this });
  }

  private isCoveredForGuide(): boolean {
    const top = dialogs.topDialog((dialog) => dialog instanceof BaseDialog && dialog.isShowGuide);
    return top !== null && top.name !== this.name;
  }

  firstOpenGuide(): void {
    this.dispatchEvent(ModuleCommand.FIRST_OPEN_GUIDE, this.name);
  }

  // ---- top bar ----

  /** Brings the top bar up to date at the end of the frame, however many dialogs open and close in it. */
  updateDialog(): void {
    engine.later.add(BaseDialog, BaseDialog.updateTopBar);
  }

  private static updateTopBar(): void {
    BaseDialog.refreshTopBar();
    soundFight();
    PopUpWindows.onDialogsChange();
  }

  private static refreshTopBar(): void {
    BaseDialog.refreshShowItem();
    screenHooks.onScreenChange(pageInFront());
  }

  static refreshShowItem(): void {
    // Pop-ups in which nothing is paid leave the bar to what lies below.
    const decides = (one: Dialog) =>
      one instanceof BaseDialog && one.visible && !one.isHeldBack && (one.dealsInItems || one.isFullScreen);
    const top = dialogs.topDialog(decides) as BaseDialog | null;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_TOP_LAYER_ITEM_SHOW, {
      type_id_1: top?.getShowItemID1() ?? GameConst.ITEM_TYPE_SILVER,
      type_id_2: top?.getShowItemID2() ?? GameConst.ITEM_TYPE_GOLD,
    });
  }

  /** Whether the player has to see how much he has of the two items that the dialog names. */
  get dealsInItems(): boolean {
    const { ITEM_TYPE_SILVER, ITEM_TYPE_GOLD } = GameConst;
    return (
      this.isPaidHere ||
      this.isChangeTopGoodsShow ||
      this.getShowItemID1() !== ITEM_TYPE_SILVER ||
      this.getShowItemID2() !== ITEM_TYPE_GOLD
    );
  }

  /** The two items that the top bar shows while this dialog is on top. */
  getShowItemID1(): number {
    return GameConst.ITEM_TYPE_SILVER;
  }

  getShowItemID2(): number {
    return GameConst.ITEM_TYPE_GOLD;
  }

  // ---- suspense ----

  protected endSuspense(): void {
    this.isInSuspense = false;
    this.updateDialog();
  }

  // ---- refresh ----

  /** Nobody sees a kept dialog that is off the screen: it waits until it is back. */
  override ApplyRefresh(): void {
    if (this.parent) super.ApplyRefresh();
    else this.isStale = true;
  }

  // ---- music ----

  playUIMusic(): void {
    playOpeningMusic(this.name);
  }

  playCloseMusic(): void {
    playClosingMusic(this.name);
  }
}
