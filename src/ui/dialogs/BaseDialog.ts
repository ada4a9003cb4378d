import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { WideLayout } from '#core/GameDialog';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { isLed } from '#core/leading';
import { addCallNum } from '#core/log/callNumMap';
import { Connection } from '#core/net/Connection';
import { doings } from '#core/net/Doings';
import { pageInFront } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import { loader } from '#engine/io/Loader';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import { AnimationManager } from '../animation/AnimationManager.ts';
import { UIButton } from '../controls/UIButton.ts';
import { endMusicOf, playClosingMusic, playOpeningMusic, soundFight } from '../sound/dialogMusic.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { MenuEventVO } from '../tabs/MenuEventVO.ts';
import { UIUtil } from '../UIUtil.ts';
import { awaitedPictures, missingPictures } from './awaitedPictures.ts';
import {
  bringNext,
  isBringingNews,
  isPopUpShown,
  isResult,
  isResultOpen,
  type Kind,
  mayComeUp,
  openWhenFree,
} from './comingUp.ts';
import { DialogBackManager } from './DialogBackManager.ts';
import { DialogGround } from './DialogGround.ts';
import { DialogHeight } from './DialogHeight.ts';
import { DialogLoadingProgress } from './DialogLoadingProgress.ts';
import { addDebugTitle, addWideDecorations } from './dialogDecorations.ts';
import { drawReading } from './drawReading.ts';
import { holdsNewText } from './keepText.ts';
import { PopUpWindows } from './PopUpWindows.ts';
import { askAnew, openAsking } from './questions.ts';
import { Screen } from './Screen.ts';
import { screenHooks } from './screenHooks.ts';
import { leaveAsking, type Unsaved } from './unsaved.ts';

/** How long a new dialog waits for its large pictures at most. */
const picturesMs = 250;
/** How often to look whether the player has done with what he has in hand. */
const lookMs = 500;
/** The loader's priority for large pictures: they come before icons. */
const beforeIcons = 0;

/**
 * Base of every dialog. Loads its resources behind the wait overlay, then builds its scene; keeps its place among the
 * open dialogs; runs `initUI`, `addEvent` and `addClick` at its first opening and `onOpen` at each. Its constructor
 * must not touch children of the scene: they exist from the opening on.
 */
export class BaseDialog extends Screen(Dialog) {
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
  /** Setting the z-order leaves the mask where it is. */
  isFixedzOrder = false;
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
  /** The picture of the ground, which is the image `bgimg` of the scene. */
  panelBgURL = '';
  private _isFullScreen = false;
  private readonly dialogGround = new DialogGround(this);
  private readonly dialogHeight = new DialogHeight(this);
  /** Whether tabs lead to parts of what it shows at first, or to other things. Neither must move under the finger. */
  pageKind: 'parts' | 'others' | null = null;
  /** Something has changed while the dialog was off the screen. */
  private isStale = false;
  /** A light or digits still run for what the player has just won: nothing else tells it until `endSuspense`. */
  isInSuspense = false;
  isWaiting = false;
  isGoing = false;
  /** The z-order that it was given, whatever was open then. */
  private ownOrder = 0;

  constructor(param: unknown = null) {
    super();
    openAsking(this, () => this.initData(param));
    this.autoDestroyAtClosed = true;
    this.name = this.constructor.name.replaceAll('_', '');
    this.checkZorder();
    this.isAutoHide = true;
  }

  // ---- geometry in design units ----

  get relativeWidth(): number {
    return measureScreen().width;
  }

  get relativeHeight(): number {
    return measureScreen().height;
  }

  /** Where the screen's left edge lies, seen from the design's. */
  get offsetX(): number {
    return measureScreen().x;
  }

  get offsetY(): number {
    return measureScreen().y;
  }

  /** Clicks on the whole screen belong to the dialog, also beyond the design's edges. */
  resetHitArea(): void {
    const { offsetX, offsetY, relativeWidth, relativeHeight } = this;
    this.hitArea = new Rectangle(offsetX, offsetY, relativeWidth, relativeHeight + Math.abs(offsetY));
  }

  /** Lays a veil over the whole stage, up to its edge, though the dialog may begin below a phone's notch. */
  protected veilStage(veil: Sprite): void {
    veil.pos(this.offsetX, -this.y / this.scaleY).size(this.relativeWidth, this.relativeHeight);
  }

  override get centredHeight(): number {
    return this.dialogHeight.centred;
  }

  /** What an open dialog shows decides its height: it stays in the middle. One that is taller than the screen scrolls. */
  fitHeight(height: number): void {
    this.dialogHeight.fit(height, this.relativeHeight);
  }

  /** It stands in the middle of the screen, as high as it was drawn or as its entries need. */
  get isPopUp(): boolean {
    return this.bottom === null && this.dialogHeight.designed < GlobalConfig.DesignDeviceH;
  }

  /** Entries have come that leave so much of the height free: a pop-up is as high as they need. */
  fitEntries(spareHeight: number, count = 1): void {
    if (this.pageKind !== 'others') this.dialogHeight.fitEntries(spareHeight, count);
  }

  private onScreenSize(): void {
    this.dialogHeight.onScreenSize();
    if (this.hitArea instanceof Rectangle) this.resetHitArea();
    if (this.panelBgURL) this.dialogGround.centre();
    this.dialogGround.fitCommon();
  }

  // ---- backgrounds ----

  get isFullScreen(): boolean {
    return this._isFullScreen || this.isShowBigBg || this.checkHasBgImg();
  }

  set isFullScreen(value: boolean) {
    this._isFullScreen = value;
  }

  /** The picture is on its way: what lies below stays in sight. */
  get isGroundMissing(): boolean {
    return this.isHeldBack || this.dialogGround.isMissing;
  }

  /** A ground that every panel may stand on. */
  get isShowBigBg(): boolean {
    return this.dialogGround.isCommonShown;
  }

  set isShowBigBg(value: boolean) {
    if (this.dialogGround.showCommon(value)) this.resetHitArea();
  }

  getbgImage(): Image | null {
    return this.dialogGround.image;
  }

  setBgImageVisible(visible: boolean): void {
    const image = this.getbgImage();
    if (image) image.visible = visible;
  }

  checkHasBgImg(): boolean {
    return this.panelBgURL !== '' && this.isViewBuilt && this.getbgImage() !== null;
  }

  setBgimgSkin(url: string): void {
    this.dialogGround.change(url);
  }

  private LoadBg(): void {
    if (!this.panelBgURL) return;
    this.resetHitArea();
    this.mouseThrough = false;
    this.dialogGround.load(this.panelBgURL, () => UIUtil.onDialogOpenOrClose(this));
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
      else this.openInSilence(() => this.open(closeOther, param, isMode));
      return;
    }
    // To be asked now: when it has loaded its resources, nobody knows any more what it was opened by.
    if (!this.parent) this.isUnexpected = isBringingNews();
    // Others may have opened since it was made: it comes on top of them.
    if (this.parent || hasWaited) this.zOrder = this.ownOrder;
    doings.enter(this);
    const openNow = () => this.afterRes(closeOther, param, isMode);
    if (this.ownFiles.length === 0) openNow();
    else this.openLoaded(openNow, isLoadingProgress);
  }

  /** Keeps the player from tapping while it loads, unless it floats by without a wait. */
  private openLoaded(openNow: () => void, isAwaited: boolean): void {
    if (isAwaited) dialogs.lock(this);
    if (isAwaited && this.isShowLoading) DialogLoadingProgress.instance.Show(true);
    // No wait blocks for good: the lock ends when the overlay would.
    this.timer.once(DialogLoadingProgress.TIMEOUT, this, this.unlockLayer);
    const isPassedOver = isAwaited ? this.watchPlayer() : () => false;
    const openIfWanted = () => (isPassedOver() ? this.close() : openNow());
    const onLoaded = () => {
      this.timer.clear(this, this.unlockLayer);
      dialogs.openInTurn(this, () => this.endLoading(openIfWanted, isAwaited));
    };
    BaseDialog.toLoadRes(this.ownFiles, Handler.create(this, onLoaded));
    // Large pictures begin to load now, and not only when the dialog is built and waits for them.
    if (!this.isViewBuilt) loader.load(missingPictures((this.constructor as typeof BaseDialog).scene));
  }

  /**
   * Returns how to find out whether the player has turned to something else since he tapped for the dialog, as he may when
   * the wait has taken too long. Main screens, results and pop-ups come all the same: others wait for them.
   */
  private watchPlayer(): () => boolean {
    const { isReleasing, releases: press } = engine.pointer;
    const mayStayAway = isReleasing && !this._hold_ && this.zOrder >= 0 && !isPopUpShown() && !isResult(this);
    return () => mayStayAway && doings.hasTurnedSince(press);
  }

  private endLoading(openNow: () => void, isAwaited: boolean): void {
    try {
      openNow();
    } finally {
      // Also when the dialog fails: the player has to get on.
      this.unlockLayer();
      // Asked anew: a dialog that has more to load keeps the overlay, and ends it itself.
      if (isAwaited && this.isShowLoading) DialogLoadingProgress.instance.Close();
    }
  }

  /** The ground with the rest: without it, words and buttons would lie over the screen below, or on black. */
  private get ownFiles(): string[] {
    return [this.resName ?? [], this.panelBgURL || []].flat();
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
      mayComeUp(isWanted ? 'result' : (this.unaskedKind ?? 'news')) && (isWanted || this.ownFiles.length === 0);
    return (this.isLookup && doings.isPassedOver) || (doings.comesByItself && !isWelcome);
  }

  /** Loads what it shows, and opens once it has that and the player is free. */
  private openInSilence(open: () => void): void {
    let isReady = false;
    openWhenFree(this, open, { kind: this.unaskedKind, isReady: () => isReady });
    const onLoaded = () => {
      isReady = true;
      engine.later.add(null, bringNext);
    };
    BaseDialog.toLoadRes(this.ownFiles, Handler.create(this, onLoaded));
  }

  static toLoadRes(resName: string | string[], callback: Handler, priority = 1): void {
    loader.load(resName, callback, null, null, priority);
  }

  private unlockLayer(): void {
    dialogs.unlock(this);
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
    if (GlobalConfig.isYeGame) addWideDecorations(this);
    if (isFirst) this.callLater(this.comeIntoSight);
    DialogBackManager.instance.addPanel(this);
    this.takeRoomOfChat();
    this.updateDialog();
    this.callLater(this.checkGuide);
    this.callLater(this.firstOpenGuide);
  }

  /**
   * Together with its large pictures, unless they take long. What floats by, holds the screen or takes the place of a main
   * one is there at once.
   */
  private comeIntoSight(): void {
    const canWait = this.visible && this.mouseEnabled && !this._hold_ && this.zOrder >= 0;
    const pictures = canWait ? awaitedPictures(this) : [];
    if (pictures.length > 0) {
      this.isHeldBack = true;
      this.timer.once(picturesMs, this, this.endHolding);
      BaseDialog.toLoadRes(pictures, Handler.create(this, this.endHolding), beforeIcons);
    }
    this.onDialogOpenOrClose();
  }

  private endHolding(): void {
    if (this.destroyed || !this.isHeldBack) return;
    this.isHeldBack = false;
    this.onDialogOpenOrClose();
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
    if (this.height >= GlobalConfig.DesignDeviceH) {
      this.resetHitArea();
      if (this.bottom === null) this.dialogHeight.fillScreen();
    }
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

  private soundClosing(): void {
    this.playCloseMusic();
    GameSoundManager.instance.musicIdPlay(MusicUtil.CLOSE_CLICK);
  }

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

  private takeRoomOfChat(): void {
    if (!GameValues.isUnShowChat(this)) return;
    this.dispatchEvent(ModuleCommand.MENU_CHAT_VIEW_ZORDER, LayerManager.STAGE_ZORDE_BEHIND);
  }

  /** The one below may want the room of the chat's button as well. */
  private leaveRoomToChat(): void {
    const isTaken = dialogs.topDialog((other) => other !== this && GameValues.isUnShowChat(other)) !== null;
    if (!GameValues.isUnShowChat(this) || isTaken) return;
    this.dispatchEvent(ModuleCommand.MENU_CHAT_VIEW_ZORDER, LayerManager.DIALOG_ZORDE_99992);
  }

  /** A tap in the rhythm of those before is meant for this dialog, not for what it has covered. */
  private guardWhatLiesBelow(): void {
    const isMainScreen = super.zOrder < 0;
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

  // ---- place among the open dialogs ----

  override get zOrder(): number {
    return super.zOrder;
  }

  /** A newly raised dialog stands at or above every open one, and the mask follows it. Negative ones stay below all. */
  override set zOrder(value: number) {
    this.ownOrder = value;
    if (value < 0) {
      super.zOrder = value;
      return;
    }
    const order = Math.max(value, BaseDialog.getMaxDialogOrder());
    super.zOrder = order;
    if (!this.isFixedzOrder) dialogs.modalMask.zOrder = order;
  }

  /** Sets the z-order as it is, past the rule. */
  SuperzOrder(order: number): void {
    super.zOrder = order;
  }

  checkZorder(isDestroy = false): void {
    if (!isDestroy) {
      this.zOrder = super.zOrder;
      return;
    }
    this.SuperzOrder(0);
    dialogs.modalMask.zOrder = BaseDialog.getMaxDialogOrder();
  }

  /** The highest z-order of the ordinary open dialogs. Those that float by, and take no taps, go soon. */
  static getMaxDialogOrder(): number {
    const isOrdinary = (order: number) => order > 0 && order < LayerManager.DIALOG_ZORDE_99999;
    const highest = dialogs.topDialog(
      (dialog) => dialog instanceof BaseDialog && dialog.mouseEnabled && isOrdinary(dialog.zOrder),
    );
    return highest?.zOrder ?? 0;
  }

  static getTopShowDialog(): BaseDialog | null {
    return dialogs.topDialog((dialog) => dialog instanceof BaseDialog) as BaseDialog | null;
  }

  get isTopDialog(): boolean {
    return this.zOrder === LayerManager.DIALOG_ZORDE_99994;
  }

  set isTopDialog(value: boolean) {
    if (value) this.zOrder = LayerManager.DIALOG_ZORDE_99994;
  }

  /** Takes part in the hiding of dialogs that a full-screen one covers. */
  set isAutoHide(value: boolean) {
    UIUtil.setIsDialogAutoHide(this, value);
  }

  onDialogOpenOrClose(): void {
    UIUtil.onDialogOpenOrClose(this);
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
    const decides = (one: Dialog) => one instanceof BaseDialog && one.visible && (one.dealsInItems || one.isFullScreen);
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

function measureScreen() {
  const { DesignDeviceW, DesignDeviceH, uiScale } = GlobalConfig;
  const width = Math.ceil(engine.stage.width / uiScale);
  const height = Math.ceil(engine.stage.height / uiScale);
  return { width, height, x: (DesignDeviceW - width) / 2, y: (DesignDeviceH - height) / 2 };
}
