import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import { UIUtil } from '../UIUtil.ts';
import { DialogGround } from './DialogGround.ts';
import { DialogHeight } from './DialogHeight.ts';
import { Screen } from './Screen.ts';

/**
 * Where a dialog stands: its measures on screens of all sizes, the ground below it, its place among the open dialogs, and
 * which of them it hides. How it opens and closes is told in `BaseDialog`.
 */
export abstract class PlacedDialog extends Screen(Dialog) {
  /** Setting the z-order leaves the mask where it is. */
  isFixedzOrder = false;
  /** The picture of the ground, which is the image `bgimg` of the scene. */
  panelBgURL = '';
  /** Whether tabs lead to parts of what it shows at first, or to other things. Neither must move under the finger. */
  pageKind: 'parts' | 'others' | null = null;
  private _isFullScreen = false;
  private readonly dialogGround = new DialogGround(this);
  private readonly dialogHeight = new DialogHeight(this);
  /** The z-order that it was given, whatever was open then. */
  private ownOrder = 0;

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

  /** One that is as high as the design reaches the edges of every screen. */
  protected reachEdges(): void {
    if (this.height < GlobalConfig.DesignDeviceH) return;
    this.resetHitArea();
    if (this.bottom === null) this.dialogHeight.fillScreen();
  }

  protected onScreenSize(): void {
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

  protected LoadBg(): void {
    if (!this.panelBgURL) return;
    this.resetHitArea();
    this.mouseThrough = false;
    this.dialogGround.load(this.panelBgURL, () => UIUtil.onDialogOpenOrClose(this));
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
    const order = Math.max(value, PlacedDialog.getMaxDialogOrder());
    super.zOrder = order;
    if (!this.isFixedzOrder) dialogs.modalMask.zOrder = order;
  }

  /** Others may have opened since it was made: it comes on top of them. */
  protected rise(): void {
    this.zOrder = this.ownOrder;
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
    dialogs.modalMask.zOrder = PlacedDialog.getMaxDialogOrder();
  }

  /** The highest z-order of the ordinary open dialogs. Those that float by, and take no taps, go soon. */
  static getMaxDialogOrder(): number {
    const isOrdinary = (order: number) => order > 0 && order < LayerManager.DIALOG_ZORDE_99999;
    const highest = dialogs.topDialog(
      (dialog) => dialog instanceof PlacedDialog && dialog.mouseEnabled && isOrdinary(dialog.zOrder),
    );
    return highest?.zOrder ?? 0;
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

  // ---- the room of the chat ----

  protected takeRoomOfChat(): void {
    if (!GameValues.isUnShowChat(this)) return;
    this.dispatchEvent(ModuleCommand.MENU_CHAT_VIEW_ZORDER, LayerManager.STAGE_ZORDE_BEHIND);
  }

  /** The one below may want the room of the chat's button as well. */
  protected leaveRoomToChat(): void {
    const isTaken = dialogs.topDialog((other) => other !== this && GameValues.isUnShowChat(other)) !== null;
    if (!GameValues.isUnShowChat(this) || isTaken) return;
    this.dispatchEvent(ModuleCommand.MENU_CHAT_VIEW_ZORDER, LayerManager.DIALOG_ZORDE_99992);
  }
}

function measureScreen() {
  const { DesignDeviceW, DesignDeviceH, uiScale } = GlobalConfig;
  const width = Math.ceil(engine.stage.width / uiScale);
  const height = Math.ceil(engine.stage.height / uiScale);
  return { width, height, x: (DesignDeviceW - width) / 2, y: (DesignDeviceH - height) / 2 };
}
