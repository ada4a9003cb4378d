import { WorldMapCamera } from '#battle/camera/WorldMapCamera';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { leastDrag } from '#engine/input/leastDrag';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WorldSmallMapDialogUI } from '#res/worldScene/WorldSmallMapDialogUI';
import { dragMap } from '#ui/controls/dragMap';
import { UIList } from '#ui/lists/UIList';
import { landUrl } from '#world/LandPicture';
import { frameOf, SmallMap } from '#world/SmallMap';
import { TiledMapVo } from '#world/TiledMapVo';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarTeChanTipsItem } from '../../war/WarTeChanTipsItem.ts';
import type { m_war_city_speciality_toc } from '../../war/warMessages.ts';
import { WorldSmallFamilyItem } from '../view/WorldSmallFamilyItem.ts';
import { WarState } from '../WarState.ts';

const { RANK_KEY_FAMILY_WAR_CITY_SCORE: rankKey } = RankKeys;
const leastHeight = 1200;
/** The height of the main screen's bar. The scene leaves room for it, but it isn't there above the large map. */
const barHeight = 104;
const aboveCity = 56;
const arrowFloat = { distance: 8, ms: 800 };
/** How many legions are listed in the war for the throne. */
const bestLegions = 6;
const legionsPerLine = 3;
const legionLine = 40;

/** A picture of the whole land. A tap on it moves the large map there. */
export class WarWorldSmallMapDialog extends WorldSmallMapDialogUI {
  private map!: TiledMapVo;
  private land!: SmallMap;
  private specialities!: Sprite;
  private legions: UIList<WorldSmallFamilyItem> | null = null;
  private camera: WorldMapCamera | null = null;
  /** The frame around the part that the large map shows. */
  private frame!: Sprite;

  protected override initData(): void {
    this.map = TiledMapVo.now ?? campaignMap();
    this.resName = [UrlConfig.WORLD_MAP_RES, landUrl(this.map.mapType)];
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    if (TiledMapVo.now) for (const part of [this.paper, this.view, this.legionBox]) part.bottom! -= barHeight;
  }

  override onOpen(): void {
    TweenUtil.onLeftRight(this.leftArrow, -arrowFloat.distance, arrowFloat.ms);
    TweenUtil.onLeftRight(this.rightArrow, arrowFloat.distance, arrowFloat.ms);
    this.askForLegions();
    this.showLand();
  }

  protected override Refresh(): void {
    this.land.update();
    if (this.map.mapType !== GameConst.MATCH_TYPE_WAR) this.showLegions();
  }

  /** Draws the land anew, at least as high as the window. */
  private showLand(): void {
    const { view, map } = this;
    if (this.camera) {
      this.camera.destroy();
      this.land.destroy();
    }
    this.land = view.addChild(new SmallMap(map, Math.max(leastHeight, view.height)));
    const { width, height, mapRate } = this.land;
    this.specialities = this.land.addChild(new Sprite());
    if (map.mapType === GameConst.MATCH_TYPE_WAR) WarDataCenter.instance.m_war_city_speciality_tos_req();
    this.camera = new WorldMapCamera(this.land, width, height, view.width, view.height);
    this.camera.onMove = () => this.showArrows();
    this.showArrows();
    const { width: seenWidth = 0, height: seenHeight = 0 } = map.tiledMap?.seen ?? {};
    // Right on the picture: its lines pass behind the cities and their names.
    this.frame = this.land.addChildAt(frameOf(seenWidth / mapRate, seenHeight / mapRate), 1);
    this.frame.visible = this.tipBox.visible = seenWidth > 0;
    const { x, y } = map.getSmallMapPos();
    this.camera.quickMoveTo(this.moveFrame(x / mapRate, y / mapRate));
  }

  /** Arrows point to the sides on which the land goes on. */
  private showArrows(): void {
    const { cameraRect: window, mapWidth } = this.camera!;
    this.leftArrow.visible = window.x > 0;
    this.rightArrow.visible = window.right < mapWidth;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.WAR_CITY_SPECIALITY_TOC, this, this.showSpecialities);
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.showLand);
  }

  /** Shows the cities' specialities, which only the national war has. */
  private showSpecialities({ list }: m_war_city_speciality_toc): void {
    this.specialities.destroyChildren();
    if (this.map.mapType !== GameConst.MATCH_TYPE_WAR) return;
    for (const speciality of list) {
      const place = this.land.placeOf(speciality.city_id);
      if (!place || speciality.rewards.length === 0) continue;
      const mark = this.specialities.addChild(new WarTeChanTipsItem(speciality));
      mark.setData(speciality, { x: place.x, y: place.y - aboveCity });
    }
  }

  // ---- whose colours one sees ----

  /** Asks for the legions to be listed. In the national war there are too many for a list. */
  private askForLegions(): void {
    const { mapType } = this.map;
    if (mapType === GameConst.MATCH_TYPE_KING_WAR) RankDataCenter.instance.m_ranking_list_tos(rankKey);
    if (mapType !== GameConst.MATCH_TYPE_WAR) this.showLegions();
  }

  /** The ids of the legions to be listed; the player's own comes first. */
  private get listedLegions(): number[] {
    const { mapType } = this.map;
    const ids = [...WarState.of(mapType).families.keys()];
    const isOwn = (familyId: number) => familyId === DataCenter.myFamilyId;
    const ranks = mapType === GameConst.MATCH_TYPE_KING_WAR && RankDataCenter.instance.getRankVoByID(rankKey);
    const best = ranks
      ? ranks.item_list.filter(({ order_id }) => order_id <= bestLegions).map(({ itemData }) => itemData.entity_id)
      : ids;
    return [...ids.filter(isOwn), ...ids.filter((familyId) => !isOwn(familyId) && best.includes(familyId))];
  }

  private showLegions(): void {
    const { legionBox, legionList, listedLegions: ids } = this;
    const lines = Math.ceil(ids.length / legionsPerLine);
    legionBox.visible = ids.length > 0;
    legionBox.height += lines * legionLine - legionList.height;
    this.legions ??= UIList.SetUIList(this, legionList, WorldSmallFamilyItem, null, false);
    this.legions.SetSpace(6, 2);
    this.legions.parameter = this.map.mapType;
    this.legions.array = ids;
    this.endAboveLegions();
  }

  /** The land ends above the list, which would otherwise cover camps at its lower edge. */
  private endAboveLegions(): void {
    const { view, legionBox, camera } = this;
    const bottom = legionBox.bottom! + (legionBox.visible ? legionBox.height : 0);
    if (view.bottom === bottom) return;
    view.bottom = bottom;
    if (camera) this.showLand();
  }

  /** Moves the frame to a place, as near as the edges of the land allow. Returns where it is now. */
  private moveFrame(x: number, y: number): Point {
    const { land, frame } = this;
    const within = (place: number, size: number, most: number) => Math.max(size / 2, Math.min(most - size / 2, place));
    const place = new Point(within(x, frame.width, land.width), within(y, frame.height, land.height));
    frame.pos(place.x - frame.width / 2, place.y - frame.height / 2);
    return place;
  }

  // ---- fingers ----

  protected override addClick(): void {
    this.view.on(EventType.MOUSE_DOWN, this, this.onPress);
    this.view.on(EventType.CLICK, this, this.onTap);
    this.addOnClick(this, this.leftArrow, () => this.turn(-1));
    this.addOnClick(this, this.rightArrow, () => this.turn(1));
  }

  /** Moves the land on by its visible part. */
  private turn(direction: number): void {
    const { x, y, width, height } = this.camera!.cameraRect;
    this.camera!.moveTo({ x: x + width * (direction + 0.5), y: y + height / 2 });
  }

  private onPress(press: StageEvent): void {
    dragMap(this.view, press, (x, y, way) => this.moveLand(x, y, way));
  }

  private moveLand(x: number, y: number, way: number): void {
    const { camera, scaleX: scale } = this;
    if (way >= leastDrag) engine.pointer.cancelClick();
    if (!camera) return;
    const { cameraRect: window } = camera;
    camera.quickMoveTo({ x: window.x + window.width / 2 - x / scale, y: window.y + window.height / 2 - y / scale });
  }

  private onTap({ stageX, stageY }: StageEvent): void {
    const { land } = this;
    const tapped = land.globalToLocal(new Point(stageX, stageY));
    const { x, y } = this.moveFrame(tapped.x, tapped.y);
    this.dispatchEvent(ModuleCommand.CHANGE_GUA_JI_WORLD_MAP_POS, new Point(x * land.mapRate, y * land.mapRate));
  }

  protected override onClose(): void {
    this.camera?.destroy();
    this.camera = null;
  }
}

/** The map of the campaign, for players who come through a link, without the large map: it begins at their present city. */
function campaignMap(): TiledMapVo {
  const map = new TiledMapVo(GameConst.MATCH_MAP_WORLD);
  map.MoveToCity(GuaJiDataCenter.instance.curChapter);
  return map;
}
