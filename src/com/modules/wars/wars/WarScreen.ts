import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import type { Dialog } from '#engine/ui/Dialog';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { getMore, hasMore } from '#modules/rewards/tax/getMore';
import { TaxDataCenter } from '#modules/rewards/tax/TaxDataCenter';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { keepToEdges } from '#world/keepToEdges';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { WarAutoDataCenter } from '../warAuto/WarAutoDataCenter.ts';
import { cityOfTeam } from './cityOfTeam.ts';
import { hintAtHosting, runDots } from './hostingHint.ts';
import { WarTeamView } from './view/WarTeamView.ts';
import { WorldCityMenuView } from './view/WorldCityMenuView.ts';
import { WarCodes } from './WarCodes.ts';
import { WarMap } from './WarMap.ts';
import { WarState } from './WarState.ts';
import { WorldSceneDataCenter } from './WorldSceneDataCenter.ts';
import type { p_war_my_team } from './warsMessages.ts';
import { warsEvent } from './warsNews.ts';

const { ITEM_TYPE_FORAGE, ITEM_TYPE_GOLD } = GameConst;
/** Shown first if the player's legion has no home on this map. */
const usualFirstCity = 1;

/** The parts that the screens of all wars have. */
interface WarDialog extends BaseDialog {
  readonly container: Sprite;
  readonly tampBox: Box;
  readonly btnSmallMap: Button;
  readonly zhanbaobtn: Button;
  readonly btnPkLog: Button;
  readonly lbPkLogNumBox: Box;
  readonly lbPkLogNum: Label;
  readonly topGuanBtn: Button;
  readonly lbAutoTime: Label;
  readonly suppliesBox: Box;
  readonly supplyBtn: Button;
  readonly supplyIcon: Image;
  readonly supplyTxt: Label;
  readonly goldBtn: Button;
  readonly goldAdd: Image;
  readonly goldIcon: Image;
  readonly goldTxt: Label;
}

const lookThroughMs = 250;
/** How wide the box for supplies is, with and without gold. */
const allSupplies = 320;
const oneSupply = 174;

interface Options {
  /** Replaces the usual request for the cities. */
  askForCities?: () => void;
  isLocked?: () => boolean;
  /** The city that is shown first, unless the player comes for another one; 0 for the home of his legion. */
  home?: () => number;
  onReady?: () => void;
}

/** The open screen; there is only one at a time. */
let shown: WarScreen | null = null;

/**
 * What the screens of all wars have in common: the map with the menu of the chosen city, the player's teams below it, the
 * logs, and the button of the hosting. Each war adds what only it has.
 */
export class WarScreen {
  readonly map: WarMap;
  private readonly dialog: WarDialog;
  private readonly warType: number;
  private readonly menu: WorldCityMenuView;
  private readonly options: Options;
  /** The city to show as soon as the map is there; 0 for the home of the player's legion, -1 once it has been shown. */
  private firstCity = -1;

  /** Closes the open map, whichever war it shows, as another place takes the screen. */
  static leave(): void {
    shown?.dialog.close();
  }

  /** Whether the screen in front shows the land of that war. */
  static isShown(warType: number, front: Dialog | null): boolean {
    return shown?.warType === warType && shown.dialog === front;
  }

  /** Moves the map to the city to which the player has sent a team, if it is open. */
  static lookAt(warType: number, cityId: number): void {
    if (shown?.warType === warType) shown.map.MoveToCity(cityId, false);
  }

  constructor(dialog: WarDialog, warType: number, options: Options = {}) {
    this.dialog = dialog;
    this.warType = warType;
    this.options = options;
    this.map = new WarMap(warType);
    this.menu = new WorldCityMenuView(warType);
    // Added already now, so that it ends with the dialog even if the map never loads.
    dialog.container.addChild(this.menu).visible = false;
    dialog.tampBox.addChild(new WarTeamView(this));
    keepToEdges(dialog);
    this.listen();
    dialog.timer.loop(1000, this, this.showHosting);
    dialog.timer.loop(1000, this, this.hint);
    dialog.timer.loop(lookThroughMs, this, () => {
      if (this.menu.visible) this.menu.showThrough(this.map.armies);
    });
  }

  private listen(): void {
    const { dialog, warType } = this;
    const raise = (event: 'OPEN_WAR_WORLD_FIGHT_LOGS_DIALOG' | 'OPEN_WAR_WORLD_PK_LOGS_DIALOG') =>
      dialog.dispatchEvent(event, warType);
    dialog.addOnClick(this, dialog.zhanbaobtn, () => raise('OPEN_WAR_WORLD_FIGHT_LOGS_DIALOG'));
    dialog.addOnClick(this, dialog.btnPkLog, () => raise('OPEN_WAR_WORLD_PK_LOGS_DIALOG'));
    dialog.addOnClick(this, dialog.btnSmallMap, () => {
      if (this.map.tiledMap) dialog.dispatchEvent(ModuleCommand.OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG);
    });
    dialog.addOnClick(this, dialog.supplyBtn, () => getMore(this.supply));
    dialog.addOnClick(this, dialog.goldBtn, () => getMore(ITEM_TYPE_GOLD));
    dialog.container.on(EventType.CLICK, this, this.closeMenu);
    dialog.on(EventType.REMOVED, this, this.end);
    dialog.addEventListener(warsEvent(warType, 'M_WARS_CITY_SM_LIST'), this, this.begin);
    dialog.addEventListener(ModuleCommand.SHOW_WAR_CITY_MENU, this, this.onCity);
    dialog.addEventListener(ModuleCommand.CHANGE_GUA_JI_WORLD_MAP_POS, this, this.showPlace);
  }

  /** Opens the map at a city; by default at the home of the player's legion. */
  open(cityId = 0): void {
    const war = WarDataCenter.instance;
    const { dialog, warType } = this;
    if (shown !== this) WarScreen.leave();
    shown = this;
    // The player has left the battlefield: after a duel from the log he must not be led back there.
    war.cityId = 0;
    dialog.zOrder = LayerManager.STAGE_ZORDE_BOTTOM;
    dialog.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [false, dialog]);
    const { type } = WarState.of(warType);
    this.firstCity = cityId;
    if (this.options.askForCities) this.options.askForCities();
    else war.m_wars_city_sm_list_tos_req(warType);
    war.m_wars_team_info_tos_req(type.teamsOf);
    // Whether the server leads the teams, and what marches cost. It never leads them in a campaign.
    if (!type.isCampaign) WarAutoDataCenter.of(warType).m_wars_role_auto_info_tos(type.teamsOf);
    this.map.openOn({
      dialog,
      host: dialog.container,
      isLocked: this.options.isLocked,
      onReady: () => {
        this.begin();
        this.options.onReady?.();
      },
    });
  }

  private end(): void {
    if (shown === this) shown = null;
    this.dialog.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [true, this.dialog]);
  }

  /** Shows the first city, at once or as soon as the map is there. */
  showHome(): void {
    this.firstCity = 0;
    this.begin();
  }

  /** Shows the first city, once both the map and the list of cities have come. */
  private begin(): void {
    const { isKnown, bornCityId } = WarState.of(this.warType);
    if (this.firstCity < 0 || !this.map.tiledMap || !isKnown) return;
    const first = this.firstCity || this.options.home?.() || bornCityId || usualFirstCity;
    if (this.map.getCity(first)) this.showCity(first);
    else this.map.showMiddle();
    this.firstCity = -1;
  }

  // ---- places ----

  /** Shows a city with what can be done there. */
  showCity(cityId: number): void {
    const { map } = this;
    if (!map.tiledMap) return;
    map.MoveToCity(cityId);
    const { cities, hiddenCities, bornCityId } = WarState.of(this.warType);
    if (cities.has(cityId) && !hiddenCities.has(cityId)) this.openMenu(cityId);
    // Nothing can be done at the legion's home, and a card would cover the teams: it opens with a tap only.
    if (cityId === bornCityId) this.hideMenu();
  }

  /**
   * Shows one of the player's teams on its march, or else the city where it is. A team that is on the map of another war
   * would set out from its legion's home here.
   */
  showTeam(team: p_war_my_team): void {
    const { map, menu } = this;
    const isMarching = team.status === WarCodes.WAR_TEAM_STATUS_WALK;
    if (isMarching && map.moveToOwnTeam(team.team_id)) {
      this.hideMenu();
      return;
    }
    const cityId = cityOfTeam(team);
    const shown = map.getCity(cityId) ? cityId : WarState.of(this.warType).bornCityId;
    map.MoveToCity(shown);
    if (menu.cityId !== shown) this.hideMenu();
  }

  private onCity({ id, map_type }: cfg_wars_city): void {
    if (map_type !== this.warType) return;
    this.openMenu(id);
    this.map.MoveToCity(id, false);
  }

  private openMenu(cityId: number): void {
    const { map, menu } = this;
    const place = map.getCityPoint(cityId);
    if (!place) return;
    map.addPanel(menu, place);
    map.choose(cityId);
    menu.nameTop = (map.getCity(cityId)?.showCityShow()?.y ?? place.y) - place.y;
    menu.hasRoomBelow = map.hasRoomBelow(place);
    menu.hasRoomAbove = map.hasRoomAbove(place);
    menu.setData(cityId);
  }

  /** A tap on the land. */
  private closeMenu({ target }: StageEvent): void {
    if (target === this.dialog.container) this.hideMenu();
  }

  private hideMenu(): void {
    this.menu.visible = false;
    this.map.updateCityShow();
  }

  private showPlace(place: Point): void {
    const { x, y } = this.map.changeSmallMapPos(place);
    this.map.quickMoveTo(x, y);
  }

  // ---- signs ----

  /** To be called by the dialog whenever it draws itself. */
  refresh(): void {
    this.showNewDuels();
    this.showHosting();
    this.showSupplies();
  }

  /** The item that marches cost in this war. */
  private get supply(): number {
    return WarState.of(this.warType).type.isFed ? ITEM_TYPE_FORAGE : ItemConst.JIANG_JUN_YIN;
  }

  /** Shows how much the player has of what the war costs, and of gold. Trials cost nothing. */
  private showSupplies(): void {
    const { supply, dialog } = this;
    const { goldAdd, goldBtn, goldIcon, goldTxt, suppliesBox, supplyBtn, supplyIcon, supplyTxt } = dialog;
    suppliesBox.visible = !WarState.of(this.warType).type.isCampaign;
    supplyIcon.skin = UrlConfig.getGoodsIconByTypeId(supply);
    supplyTxt.text = amountOf(supply);
    dialog.SetRedPoint(supplyBtn, TaxDataCenter.instance.checkRed(supply), 136, 0, 0.6);
    // In wide windows the bar at the top shows the gold.
    goldBtn.visible = !GlobalConfig.isRoomy;
    suppliesBox.width = goldBtn.visible ? allSupplies : oneSupply;
    goldBtn.mouseEnabled = goldAdd.visible = hasMore(ITEM_TYPE_GOLD);
    goldIcon.skin = UrlConfig.getGoodsIconByTypeId(ITEM_TYPE_GOLD);
    goldTxt.text = amountOf(ITEM_TYPE_GOLD);
    dialog.itemsInSight = suppliesBox.visible && goldBtn.visible ? [supply, ITEM_TYPE_GOLD] : [];
  }

  private showNewDuels(): void {
    const { lbPkLogNum, lbPkLogNumBox } = this.dialog;
    const count = WorldSceneDataCenter.instance.newDuelsIn(this.warType);
    lbPkLogNumBox.visible = count > 0;
    lbPkLogNum.text = String(count);
  }

  private showHosting(): void {
    const { lbAutoTime } = this.dialog;
    const hosting = WarAutoDataCenter.of(this.warType);
    const isHosted = hosting.is_server_auto;
    lbAutoTime.visible = isHosted;
    const left = secondsUntil(hosting.getAutoEndTime());
    if (isHosted) lbAutoTime.text = left > 0 ? DateUtil.GetHMS(left) : '托管中';
    runDots(lbAutoTime, isHosted);
  }

  /** Points to the hosting, but not before the map is there. Campaigns have none. */
  private hint(): void {
    const { isCampaign } = WarState.of(this.warType).type;
    if (this.map.tiledMap && !isCampaign) hintAtHosting(this.dialog.topGuanBtn, this.warType);
  }
}

const amountOf = (typeId: number) => MoneyTransformUtil.MoneyFormat(GoodsManager.instance.GetGoodsNumByTypeId(typeId));
