import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { leastDrag } from '#engine/input/leastDrag';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { mapSize } from '#res/city/buildings';
import { maincityUI } from '#res/city/maincityUI';
import type { SceneDescription } from '#scene/description';
import { CityBuilding } from '#ui/CityBuilding';
import { dragMap } from '#ui/controls/dragMap';
import { onReturnTo } from '#ui/dialogs/onReturnTo';
import { entryWidgets } from '#ui/entryWidgets';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { IconLayerTag, type IconRow } from '../menu/iconLayers.ts';
import { MainBottomIconLayer } from '../menu/MainBottomIconLayer.ts';
import { MainIconConfig } from '../menu/MainIconConfig.ts';
import { MainSubIconView } from '../menu/MainSubIconView.ts';
import { MainTopIconLayer } from '../menu/MainTopIconLayer.ts';
import type { MenuActivityIconView } from '../menu/MenuActivityIconView.ts';
import { MenuSystemTipsView } from '../menu/MenuSystemTipsView.ts';
import { CityLife } from './CityLife.ts';
import { CityScroll } from './CityScroll.ts';
import { MainRideStableView } from './MainRideStableView.ts';
import { MainShopSubView } from './MainShopSubView.ts';
import { MenuCityLockView } from './MenuCityLockView.ts';
import { MenuMissionShopView } from './MenuMissionShopView.ts';
import { MenuOpenPreviewView } from './MenuOpenPreviewView.ts';
import { OpeningPreview } from './OpeningPreview.ts';
import { subIconsOf } from './subIcons.ts';

const id = PanelEventConstants;

/** Where the map's left edge stands when the city is entered; `entranceY` tells the upper one. */
const entranceX = 870;
/** How far above the screen's foot signs stand over the river on the right, where nothing waits for the player. */
const aboveRiver = 446;
/** How far signs keep from the edge of the screen, as the icons do. */
const screenEdge = 18;
/** How far the icons keep from the bars of the main screen. */
const barHeight = 120;
/** How much of the screen the upper bar hides all over its width. */
const hiddenByBar = 66;
/** `pos` of the icons in either layer. */
const iconPos = { top: 1, bottom: 2 };

/**
 * The main city: a map to drag, with a building for each of its systems. The icons, tips and previews above it don't
 * move with the map.
 */
export class CityDialog extends maincityUI {
  static override readonly wideLayout: WideLayout = { isPlace: true };

  private scroll!: CityScroll;
  private life!: CityLife;
  private places!: readonly CityBuilding[];
  /** The building on which a finger has come down, and where on the stage. */
  private pressed: { readonly place: CityBuilding; readonly x: number; readonly y: number } | null = null;
  /** Whether a guide has moved the map to a building. */
  private isLedAway = false;

  private preview = new OpeningPreview();
  private previewView: MenuOpenPreviewView | null = null;
  private topIcons!: MainTopIconLayer;
  private offers!: MenuMissionShopView;
  private hasEntries = false;
  private shopFloors: MainShopSubView | null = null;
  private stableFloors: MainRideStableView | null = null;
  private subIcons: MainSubIconView | null = null;
  /** The icon whose row of further icons shows. */
  private openIcon: MenuActivityIconView | null = null;

  protected override initData(): void {
    this.resName = UrlConfig.NowPlatformRes;
    this.isFullScreen = true;
    this.isChangeTopGoodsShow = true;
  }

  override createView(scene: SceneDescription): void {
    super.createView(this.replaceUrl(scene, 'platform_1', UrlConfig.NowPlatform));
  }

  // ---- first showing ----

  protected override initUI(): void {
    this.places = this.l1.children.filter((child) => child instanceof CityBuilding);
    this.scroll = new CityScroll(this.l1);
    this.life = new CityLife(this.showpapo, this);
    this.manu.mouseThrough = true;
    this.addIconLayers();
    this.offers = this.qiao.addChild(new MenuMissionShopView());
    this.offers.pos(70, -10);
    const tips = this.manu.addChild(new MenuSystemTipsView());
    // Their times end before the lanterns of the shop.
    tips.centerX = -8;
    tips.bottom = 300;
    this.showPreview();
    this.updateRecharge();
    this.resize();
    this.loadTiles();
  }

  private addIconLayers(): void {
    const bottomIcons = this.manu.addChild(new MainBottomIconLayer(IconLayerTag.City, iconPos.bottom));
    bottomIcons.name = 'bottomIconLayer';
    bottomIcons.bottom = barHeight;
    this.topIcons = this.manu.addChild(new MainTopIconLayer(IconLayerTag.City, iconPos.top));
    this.topIcons.name = 'topIconLayer';
    for (const layer of [bottomIcons, this.topIcons]) {
      layer.right = 0;
      layer.updateView();
    }
  }

  /**
   * Loads the tiles of the map one after the other: together they would keep the icons waiting, and a coarser land is
   * there already.
   */
  private loadTiles(): void {
    const tiles = [this.bigBg1, this.bigBg2, this.bigBg3, this.bigBg4, this.bigBg5, this.bigBg6];
    for (const [index, tile] of tiles.entries()) {
      if (tile.skin) continue;
      tile.skin = `${UrlConfig.NowPlatformUrl}city_bg/city_bg_0${index + 1}.jpg`;
      if (tile.texture) continue;
      for (const end of [EventType.LOADED, EventType.ERROR]) tile.once(end, this, this.loadTiles);
      return;
    }
  }

  private addEntries(): void {
    for (const { create, height } of entryWidgets) {
      const entry = this.manu.addChild(create());
      entry.left = 10;
      entry.bottom = height - entry.height;
      entry.showTask();
    }
    this.hasEntries = true;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.GUIDE_OPEN_DIALOG, this, this.checkGuide);
    this.addEventListener(ModuleCommand.GUIDE_END_ID, this, this.forgetGuide);
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.resize);
    this.addEventListener(ModuleCommand.SHOW_SUB_ICON_VIEW, this, this.showSubIcon);
    this.addEventListener(ModuleCommand.SET_ICON_LIST, this, this.updateSubIcons);
    this.addEventListener(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, this, this.updateRecharge);
    onReturnTo(this, () => this.closePopUps());
  }

  protected override addClick(): void {
    for (const place of this.places) this.bindBuilding(place);
    this.on(EventType.MOUSE_DOWN, this, this.onPress);
  }

  // ---- coming and going ----

  override onOpen(): void {
    this.enter();
  }

  override onFront(param?: unknown): void {
    this.enter();
    super.onFront(param);
  }

  private showEntrance(): void {
    this.isLedAway = false;
    this.scroll.jumpTo(entranceX, this.entranceY);
  }

  private enter(): void {
    this.showEntrance();
    this.drawAnew();
    this.dispatchEvent(ModuleCommand.CLOSE_LAST_OPEN_MAIN);
    // A player who was on the way to another place has left the city by this event.
    if (this.destroyed) return;
    this.zOrder = LayerManager.STAGE_ZORDE_BOTTOM;
    this.closePopUps();
    this.life.start();
  }

  override onBack(): void {
    super.onBack();
    this.visible = false;
    this.removeSelf();
    this.life.stop();
  }

  override playUIMusic(): void {
    // The opening story has music of its own.
    if (GlobalConfig.plotType !== 1) super.playUIMusic();
  }

  // ---- size ----

  /** Fits the city to the window: the map has to cover it, and what lies above keeps to its edges. */
  private resize(): void {
    const { relativeWidth, relativeHeight, offsetX, scroll } = this;
    const fromEntrance = scroll.y - this.entranceY;
    this.y = 0;
    this.height = this.manu.height = relativeHeight;
    if (GlobalConfig.isYeGame) this.manu.left = this.manu.right = offsetX;
    this.topIcons.top = barHeight + GlobalConfig.excursion_y;
    const scale = Math.max(1, relativeWidth / mapSize.width, relativeHeight / mapSize.height);
    this.container.scale(scale);
    scroll.setRange(
      { min: -offsetX / scale, max: mapSize.width - (relativeWidth + offsetX) / scale },
      { min: Math.min(0, this.entranceY), max: mapSize.height - relativeHeight / scale },
    );
    scroll.jumpTo(scroll.x, this.entranceY + fromEntrance);
  }

  /**
   * Where the map's upper edge stands when the city is entered. High windows show more land above the town: its signs
   * keep their distance from the foot of the screen, where chat, tips and icons lie between them. In the highest ones
   * the land begins below the edge of the screen, where the upper bar hides that.
   */
  private get entranceY(): number {
    const { height } = this.manu;
    const middleY = (mapSize.height - height / this.container.scaleY) / 2;
    const highest = -(hiddenByBar + GlobalConfig.excursion_y);
    return Math.max(highest, middleY - (height - GlobalConfig.DesignDeviceH) / 2);
  }

  // ---- dragging the map ----

  private onPress(press: StageEvent): void {
    dragMap(this, press, (x, y) => this.moveMap(x, y));
    this.closePopUps();
  }

  private get popUps() {
    return [this.shopFloors, this.stableFloors, this.subIcons];
  }

  get isMenuOpen(): boolean {
    return this.popUps.some((popUp) => popUp?.visible);
  }

  private closePopUps(): void {
    for (const popUp of this.popUps) if (popUp) popUp.visible = false;
    if (this.previewView) this.previewView.box.visible = true;
  }

  private moveMap(x: number, y: number): void {
    if (GuideMgr.ins.isGuideing) return;
    const scale = this.scaleX * this.container.scaleX;
    this.scroll.drag(x / scale, y / scale);
  }

  // ---- buildings ----

  private bindBuilding(place: CityBuilding): void {
    place.on(EventType.MOUSE_DOWN, this, this.onPressBuilding, [place]);
    place.on(EventType.MOUSE_UP, this, this.onReleaseBuilding, [place]);
    place.on(EventType.CLICK, this, this.onClickBuilding, [place]);
    place.shineUnderPointer();
  }

  private onPressBuilding(place: CityBuilding, { stageX: x, stageY: y }: StageEvent): void {
    this.pressed = { place, x, y };
  }

  /**
   * Opens a building when the finger comes up on it. If the tap was meant for something that covered the building, only
   * its release is heard here.
   */
  private onReleaseBuilding(place: CityBuilding, { stageX, stageY }: StageEvent): void {
    const { pressed } = this;
    this.pressed = null;
    if (pressed?.place !== place || this.isGuided) return;
    const way = Math.max(Math.abs(stageX - pressed.x), Math.abs(stageY - pressed.y));
    if (way < leastDrag) this.openBuilding(place);
  }

  /** Opens a building for the guide, which clicks without any press. */
  private onClickBuilding(place: CityBuilding): void {
    if (this.isGuided) this.openBuilding(place);
  }

  /** Whether a guide's hand points at something in the city. */
  private get isGuided(): boolean {
    return GuideMgr.ins.isGuideing && this.guideTar !== null;
  }

  private openBuilding({ systemId }: CityBuilding): void {
    GameSoundManager.instance.musicIdPlay(MusicUtil.MAIN_MENU_CLICK);
    if (systemId === id.OTHER_SHOP) this.toggleShop();
    else if (systemId === id.RIDE_STABLE) this.toggleStable();
    else if (systemId > 0) SystemAccess.gotoSystemPanelById(systemId, this.callingPageOf(systemId));
    // The bridge has no system, but offers stand on it.
    else this.offers.openShop();
  }

  /** The page whose red point has called the player. A guide knows by itself where it leads. */
  private callingPageOf(systemId: number): number {
    return this.isGuided ? 0 : MainIconConfig.callingPage(systemId);
  }

  private toggleShop(): void {
    if (!SystemAccess.isSysOpen(id.OTHER_SHOP)) return;
    this.shopFloors ??= this.placeAbove(this.zahuo, new MainShopSubView());
    this.togglePopUp(this.shopFloors);
  }

  private toggleStable(): void {
    if (!SystemAccess.isSysOpen(id.RIDE_STABLE)) return;
    this.stableFloors ??= this.placeAbove(this.majiu, new MainRideStableView());
    this.togglePopUp(this.stableFloors);
  }

  /** Shows or hides the pop-up of a building. The preview of the next system lies above the map, and would cover it. */
  private togglePopUp(popUp: Sprite): void {
    popUp.visible = !popUp.visible;
    if (popUp.visible) this.bringIntoView(popUp);
    if (this.previewView) this.previewView.box.visible = !popUp.visible;
  }

  /**
   * Moves the map until the whole pop-up can be seen. The player may see no more than an end of its building, and can't
   * drag the map himself: that closes the pop-up.
   */
  private bringIntoView({ x, width }: Sprite): void {
    const { offsetX, relativeWidth, scroll } = this;
    const scale = this.container.scaleX;
    const left = scroll.x + offsetX / scale + screenEdge;
    const right = scroll.x + (offsetX + relativeWidth) / scale - screenEdge;
    scroll.drag(Math.max(0, left - x) - Math.max(0, x + width - right), 0);
  }

  /** Puts the pop-up of a building onto the map above it, so that it moves with the map. */
  private placeAbove<PopUp extends MainShopSubView | MainRideStableView>(place: CityBuilding, popUp: PopUp): PopUp {
    popUp.visible = false;
    popUp.pos(place.x + (place.width - popUp.width) / 2, place.y - popUp.height + 90);
    this.l1.addChild(popUp);
    return popUp;
  }

  // ---- marks on buildings ----

  protected override Refresh(): void {
    for (const place of this.places) this.updateMarks(place);
    this.updateLocks();
    this.showPreview();
  }

  private updateMarks({ title, systemId }: CityBuilding): void {
    if (!title || systemId <= 0) return;
    this.SetRedPoint(title, canBeEntered(systemId) && RedPointMgr.ins.IsCheckRedPoint(systemId), 0, -16);
    this.SetNewTips(title, NewTipsMgr.ins.IsCheckNewTip(systemId), 0, -34);
  }

  private updateLocks(): void {
    for (const { systemId, lock } of this.places) {
      if (!lock) continue;
      const isOpen = SystemAccess.isOpen(systemId);
      lock.visible = !(isOpen && canBeEntered(systemId));
      if (!lock.visible) continue;
      let sign = lock.getChildByName('lockItem') as MenuCityLockView | null;
      if (!sign) {
        sign = lock.addChild(new MenuCityLockView());
        sign.name = 'lockItem';
      }
      sign.setData(isOpen ? 0 : systemId);
    }
  }

  private updateRecharge(): void {
    const { showRecharge } = GlobalConfig;
    for (const hidden of [this.zahuo, this.jishi, this.qiao, this.rank]) hidden.visible = showRecharge;
    // Some players see what costs money only after they have played for a while: the entries to it are added then.
    if (showRecharge && !this.hasEntries) this.addEntries();
  }

  // ---- what lies above the map ----

  private showPreview(): void {
    const system = this.preview.next();
    if (system && !this.previewView) {
      this.previewView = this.manu.addChild(new MenuOpenPreviewView());
      this.previewView.right = screenEdge;
      this.previewView.bottom = aboveRiver;
    }
    if (!this.previewView) return;
    this.previewView.visible = system !== null;
    this.previewView.updateView(system);
  }

  /** Shows the icons behind the pressed one, or hides them if they show already. */
  private showSubIcon(icon: MenuActivityIconView): void {
    const row = icon.cfg as IconRow;
    if (row.parentID > 0) return;
    const icons = subIconsOf(row.id);
    if (this.subIcons?.parentID === row.id || icons.length === 0) {
      if (this.subIcons) this.subIcons.visible = false;
      return;
    }
    if (!SystemAccess.isSysOpen(row.id)) return;
    this.subIcons ??= this.manu.addChild(new MainSubIconView());
    this.subIcons.zOrder = 1;
    this.subIcons.visible = true;
    this.openIcon = icon;
    this.fillSubIcons(this.subIcons, icon, icons);
  }

  private fillSubIcons(row: MainSubIconView, icon: MenuActivityIconView, icons: readonly IconRow[]): void {
    row.setSudData(icon.systemId, icons);
    row.standBeside(this.manu.globalToLocal(icon.localToGlobal(new Point())), this.manu.width);
  }

  /**
   * Renews the row of icons behind another one: they come and go while it shows, and the icon that it belongs to may
   * move, or go as well.
   */
  private updateSubIcons(): void {
    const { subIcons, openIcon } = this;
    if (!subIcons?.parentID || !openIcon) return;
    const icons = openIcon.systemId === subIcons.parentID ? subIconsOf(subIcons.parentID) : [];
    if (icons.length > 0) this.fillSubIcons(subIcons, openIcon, icons);
    else subIcons.visible = false;
  }

  // ---- guide ----

  override checkGuide(): void {
    super.checkGuide();
    const step = GuideMgr.ins.getCurCfg();
    if (!this.guideTar || step?.ui_name !== this.name || !this.l1.contains(this.guideTar)) return;
    if (!this.guideTar.mouseEnabled) console.error(this.guideTar.name, '指引对象鼠标事件异常');
    const building = this.places.find((place) => place.contains(this.guideTar));
    if (!building) return;
    this.scroll.jumpTo(building.x + (building.width - this.width) / 2, building.y - this.height / 2 + 100);
    this.isLedAway = true;
  }

  /**
   * Shows the city from its entrance again if a guide has moved the map: whoever comes back from the building finds the
   * city as he knows it.
   */
  private forgetGuide(): void {
    if (this.isLedAway) this.showEntrance();
  }
}

/** Whether a system has a screen. Without one it neither lures players nor looks open. */
function canBeEntered(systemId: number): boolean {
  const openEvent = id.panelIdEventDic.get(systemId);
  return openEvent === undefined || DispatchManager.hasListener(openEvent);
}
