import type { cfg_world_city } from '#core/config/tables/campaign';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { WorldSceneDialogUI } from '#res/worldScene/WorldSceneDialogUI';
import { fillWithMap } from '#world/fillWithMap';
import { keepToEdges } from '#world/keepToEdges';
import { TiledMapVo } from '#world/TiledMapVo';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';
import { ChapterUnlock } from '../ChapterUnlock.ts';

export interface WorldMapParam {
  /** The city to show first; by default the one that is fought for. */
  city_id?: number;
  /** The same as `city_id`, in links. */
  child_id?: number;
  /** Opens the map a moment later. Until then, nothing else can open it. */
  isDelay?: boolean;
}

/** The map begins smaller, so that the neighbouring cities can be seen. */
const startScale = 0.7;
/** Where the hero stands beside the city: before its gate. */
const beforeGate = new Point(100, 50);
const blinkMs = 1000;

/** The land of the campaign: the cities that the player has taken, and those that wait in the fog. */
export class GuajiWorldSceneDialog extends WorldSceneDialogUI {
  static override readonly wideLayout: WideLayout = { hasSides: false };

  private map!: TiledMapVo<cfg_world_city>;
  /** Whether a chapter was opened here, which the idle screen below doesn't show yet. */
  private hasNewChapter = false;

  protected override initData(): void {
    this.resName = UrlConfig.WORLD_MAP_RES;
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    keepToEdges(this);
    engine.stage.moving.add(this);
    this.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [false, this]);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSmallMap, this.openSmallMap);
    this.addOnClick(this, this.skipBtn, this.goHome);
    this.container.on(EventType.CLICK, this, this.forgetCity);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CHANGE_GUA_JI_WORLD_MAP_POS, this, this.showPlace);
    this.addEventListener(ModuleCommand.WORLD_MAP_CITY_UNLOCK_SUCC, this, this.goOnWithGuide);
  }

  override onOpen(param: WorldMapParam | null = null): void {
    GuideConst.isOpenWarCity = GuaJiDataCenter.instance.isCityDue;
    GuideConst.isWorldScene = true;
    this.map = new TiledMapVo<cfg_world_city>(GameConst.MATCH_MAP_WORLD);
    fillWithMap(this, this.map, {
      host: this.container,
      isLocked: () => this.isLocked,
      onReady: () => this.onMap(param?.city_id || param?.child_id || 0),
    });
  }

  /** The player watches his new city, or follows the guide. */
  private get isLocked(): boolean {
    return GuideConst.isOpenWarCity || GuideConst.isWorldScene;
  }

  private onMap(cityId: number): void {
    const { map } = this;
    const { curChapter } = GuaJiDataCenter.instance;
    map.scale = startScale;
    map.MoveToCity(cityId || curChapter);
    const city = map.getCityPoint(curChapter);
    const isDue = GuideConst.isOpenWarCity;
    const hero = map.addMyHero(city && !isDue ? new Point(city.x + beforeGate.x, city.y + beforeGate.y) : city);
    hero.isFlipX = true;
    hero.setAtk();
    if (!isDue) return;
    const onOpened = () => this.onNewChapter();
    // A story has a skip button of its own, so that of the map is hidden meanwhile.
    const onStory = (isOpen: boolean) => this.offerSkip(!isOpen);
    new ChapterUnlock({ screen: this, map, onOpened, onStory }).start();
  }

  // ---- a new chapter ----

  private onNewChapter(): void {
    this.hasNewChapter = true;
    this.offerSkip(true);
    this.blink(0.3);
  }

  private offerSkip(isOffered: boolean): void {
    this.skipBtn.visible = isOffered && GuideMgr.ins.curGuideId <= 0;
  }

  private blink(alpha: number): void {
    const onComplete = () => this.blink(alpha === 1 ? 0.3 : 1);
    Tween.to(this.skipBtn, { alpha }, blinkMs, { onComplete });
  }

  private goOnWithGuide(): void {
    GuideMgr.ins.hideAllHand();
    this.checkGuide();
  }

  // ---- buttons ----

  /** A tap beside the cities takes the choice back. */
  private forgetCity({ target }: StageEvent): void {
    if (target === this.container) this.map.updateCityShow();
  }

  private openSmallMap(): void {
    if (!GuideConst.isOpenWarCity && this.map.tiledMap) {
      this.dispatchEvent(ModuleCommand.OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG);
    }
  }

  private showPlace(place: Point): void {
    const { x, y } = this.map.changeSmallMapPos(place);
    this.map.quickMoveTo(x, y);
  }

  override close(type?: string): void {
    if (type === Dialog.CLOSE && this.isLocked) return;
    super.close(type);
    if (type === Dialog.CLOSE) this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  }

  /** Skips the march to the next city: a small map only shows where it lies. */
  private goHome(): void {
    this.close();
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
    // Opened after the change of tabs, which closes all dialogs above them.
    this.dispatchEvent(ModuleCommand.OPEN_WORLD_UNLOCK_SMALL_MAP_DIALOG);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    GuideConst.isOpenWarCity = GuideConst.isWorldScene = false;
    this.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [true, this]);
    super.destroy(destroyChild);
    if (this.hasNewChapter) LayerManager.runMap(true);
  }
}
