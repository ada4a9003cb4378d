import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_war_city } from '#core/net/sharedRecords';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import type { Button } from '#engine/ui/Button';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WorldCityMenuViewUI } from '#res/worldScene/WorldCityMenuViewUI';
import { emphasize } from '#ui/controls/emphasize';
import { openAsking } from '#ui/dialogs/questions';
import { MainOpenTipsView } from '#ui/tips/MainOpenTipsView';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { CityOrders, enterKingWar } from '../CityOrders.ts';
import { teamsIn } from '../teamsIn.ts';
import type { WarCityVO } from '../WarCityVO.ts';
import { WarCodes } from '../WarCodes.ts';
import { WarState } from '../WarState.ts';
import { warsHooks } from '../warsHooks.ts';
import type { m_wars_city_info_toc, m_wars_update_city_toc } from '../warsMessages.ts';
import { warsEvent } from '../warsNews.ts';
import { WarCityInfoView } from './WarCityInfoView.ts';
import { WorldCityWarInfoView } from './WorldCityWarInfoView.ts';

const { MATCH_TYPE_KING_WAR, WARS_CITY_TYPE_BORN, WARS_CITY_TYPE_DU, WARS_CITY_TYPE_KING } = GameConst;
/** The hint stands to the left, as the buttons are at the right edge of the screen. */
const onLeft = 1;
const appearMs = 200;
const untilHintMs = 400;
const hintMs = 5000;
/** The card ends to the left of the city. */
const cardRight = -100;
/** Distance of the news below the city's name and its truce. */
const belowName = 56;
/** Room for the portraits of the player's teams and their times of rest. */
const teamsHeight = 66;
const aboveCity = -226;
/** How large an army is on the map, and how much of the ground is left where one marches behind it. */
const figure = { width: 70, height: 90 };
const grounds = { usual: 0.94, clear: 0.45 };
const gap = 6;

/** Around a city on the map: what it is, what happens there, and what the player can do about it. */
export class WorldCityMenuView extends WorldCityMenuViewUI {
  private warType!: number;
  cityId!: number;
  private record!: p_war_city | null;
  private card!: WarCityInfoView;
  private news!: WorldCityWarInfoView;
  /** Where the buttons stand once they have moved in. */
  private ordersX!: number;
  /** Where the city's name stands, which depends on the size of the city. */
  nameTop!: number;
  /** False at the lower edge of the land: everything then stands above or beside the city. */
  hasRoomBelow!: boolean;
  /** False at the upper edge of the land, where signs of the screen would cover what stands above the city. */
  hasRoomAbove!: boolean;

  protected override initData(warType: number): void {
    this.warType = warType;
    this.cityId = 0;
    this.record = null;
    this.nameTop = 0;
    this.hasRoomBelow = true;
    this.hasRoomAbove = true;
  }

  protected override initUI(): void {
    this.card = this.addChild(new WarCityInfoView());
    this.news = this.addChild(new WorldCityWarInfoView());
    this.ordersX = this.orders.x;
  }

  protected override addClick(): void {
    const { atkBtn, standBtn, jijieBtn, zonggongBtn, diaoBingBtn, cityWarBtn, fanQiBtn, kingBtn, joinBtn } = this;
    const tell = (button: Button, order: (orders: CityOrders) => void) =>
      this.addOnClick(this, button, () => {
        if (this.city && this.record) order(new CityOrders(this.city, this.record.attack_family));
      });
    tell(atkBtn, (orders) => orders.attack());
    tell(standBtn, (orders) => orders.defend());
    tell(jijieBtn, (orders) => orders.rally());
    tell(zonggongBtn, (orders) => orders.attackTogether());
    tell(diaoBingBtn, (orders) => orders.deploy());
    tell(fanQiBtn, (orders) => orders.giveUp());
    tell(this.jiHuoBtn, (orders) => orders.focus());
    tell(this.cancelBtn, (orders) => orders.endFocus());
    tell(cityWarBtn, (orders) => {
      if (orders.watch()) this.visible = false;
    });
    tell(kingBtn, () => enterKingWar());
    this.addOnClick(this, joinBtn, () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_PALACE_DIALOG));
  }

  protected override addEvent(): void {
    this.addEventListener(warsEvent(this.warType, 'M_WARS_CITY_INFO'), this, this.updateData);
    this.addEventListener(ModuleCommand.M_WAR_CITY_INFO_SM, this, this.updateDataSM);
  }

  private get city(): WarCityVO | null {
    return WarState.of(this.warType).city(this.cityId) ?? null;
  }

  /** Shows the menu of a city. The buttons appear as soon as the server has sent its record. */
  setData(cityId: number): void {
    const isOther = cityId !== this.cityId;
    this.cityId = cityId;
    if (isOther) {
      this.record = null;
      this.clearTimer(this, this.explainMuster);
      this.endHint();
    }
    const { city } = this;
    this.visible = city !== null;
    this.drawAnew();
    openAsking(this, () => city && WarDataCenter.instance.m_wars_city_info_tos_req(cityId, this.warType), []);
  }

  private updateData({ city_info: record }: m_wars_city_info_toc): void {
    if (record.city_id !== this.cityId) return;
    const isFirst = this.record === null;
    this.record = record;
    this.drawAnew();
    if (isFirst && !GuideConst.isWar) this.appear();
    if (GuideConst.isWar) this.dispatchEvent(ModuleCommand.WAR_GUIDE_CHECK);
  }

  private updateDataSM({ war_type, city_info }: m_wars_update_city_toc): void {
    const isShown = this.visible && war_type === this.warType && city_info.city_id === this.cityId;
    if (isShown) this.setData(this.cityId);
  }

  protected override Refresh(): void {
    const { city, record, card, news, orders } = this;
    if (!city?.cfgCity) return;
    const shown = this.getBtnList();
    for (const child of orders.children) child.visible = shown.includes(child as Button);
    orders.y = -orders.getBounds().height / 2 - 30;
    card.setData(city, record);
    // In a campaign only the player's own legion attacks: until it does, there is no news.
    const isQuiet = city.isOfCampaign && record?.status === WarCodes.CITY_STATUS_NONE;
    news.visible = record !== null && city.cfgCity.type !== WARS_CITY_TYPE_BORN && !isQuiet;
    if (record && news.visible) news.setData(city, record);
    this.arrange(teamsIn(city.cfgCity, WarState.of(this.warType)).length > 0);
  }

  /** Lets armies be seen that march behind the card or the news: the ground of these grows clear, their words stay. */
  showThrough(armies: readonly Sprite[]): void {
    for (const sheet of [this.card, this.news]) {
      const isBehind = (army: Sprite) => {
        const { x, y } = sheet.globalToLocal(army.localToGlobal(new Point()));
        return x > -figure.width / 2 && x < sheet.width + figure.width / 2 && y > 0 && y < sheet.height + figure.height;
      };
      sheet.ground.alpha = armies.some(isBehind) ? grounds.clear : grounds.usual;
    }
  }

  /** Arranges the card and the news around the city, so that no sign of the screen covers them. */
  private arrange(hasTeams: boolean): void {
    const { card, news } = this;
    const { isCrossServer, missionType } = WarState.of(this.warType).type;
    // In wars between servers, signs of the screen stand beside the city, so the card stands below it.
    const isCardBelow = isCrossServer && this.hasRoomBelow;
    if (isCardBelow) card.pos(-card.width / 2, this.nameTop + belowName);
    else card.pos(cardRight - card.width, -card.height / 2 - (this.hasRoomBelow ? 30 : 80));
    // In wars with missions, these cover the space above the city.
    const isFreeAbove = this.hasRoomAbove && missionType === 0;
    const isNewsBelow = this.hasRoomBelow && (!isCardBelow || !isFreeAbove);
    const belowTeams = belowName + (hasTeams ? teamsHeight : 0);
    const below = isCardBelow ? card.y + card.height + gap : this.nameTop + belowTeams;
    news.pos(-news.width / 2, isNewsBelow ? below : this.nameTop + aboveCity - news.height);
  }

  /** The buttons for this city. One that is grey says why when it is pressed. */
  private getBtnList(): Button[] {
    const { city, record, warType } = this;
    const type = city?.cfgCity?.type;
    if (!city || !record || type === WARS_CITY_TYPE_BORN || city.isBroken) return [];
    const { isCampaign, isCrossServer } = WarState.of(warType).type;
    this.fanQiBtn.gray = !FamilyDataCenter.instance.isSecOwner;
    if (isCampaign) return this.ordersInCampaign(city);
    if (isCrossServer) return this.ordersBetweenServers(city);
    // The capital of the player's server is fought for at its gates, on a map of its own. There it can only be entered.
    const isAtGates = warType === MATCH_TYPE_KING_WAR;
    if (type === WARS_CITY_TYPE_KING) return isAtGates ? [this.joinBtn] : [this.kingBtn, this.joinBtn];
    return city.isMyFamily ? [this.standBtn, this.fanQiBtn, this.cityWarBtn] : this.ordersAgainst(city, record);
  }

  /** The buttons for a city that the player's legion doesn't hold. */
  private ordersAgainst(city: WarCityVO, record: p_war_city): Button[] {
    const orders = new CityOrders(city, record.attack_family);
    this.atkBtn.gray = !GuideConst.isWar && orders.reasonAgainstAttack() !== '';
    this.jijieBtn.gray = !GuideConst.isWar && orders.reasonAgainstRally() !== '';
    const together = this.orderToAll(city, record);
    // A city that only the whole legion can take, such as a capital: its button stands out.
    const isForAll = this.atkBtn.gray && WarState.of(this.warType).isCityCanAttack(city);
    for (const order of together) emphasize(order, isForAll);
    const leaders = FamilyDataCenter.instance.isSecOwner ? [...together, ...this.focusOrders(city, record)] : [];
    return [this.atkBtn, ...leaders, this.cityWarBtn];
  }

  /**
   * The button for the whole legion: it gathers before a city that nobody attacks, and then attacks together. Both buttons
   * have the same place, so that those below don't move under the finger.
   */
  private orderToAll({ status }: WarCityVO, { attack_family }: p_war_city): Button[] {
    if (attack_family === 0) return [this.jijieBtn];
    this.zonggongBtn.gray = status !== WarCodes.CITY_STATUS_XUAN_WAR;
    return attack_family === DataCenter.myFamilyId ? [this.zonggongBtn] : [];
  }

  /** The button that marks a city as the legion's target. Capitals have it only while the legion attacks them. */
  private focusOrders({ is_focus, status, cfgCity }: WarCityVO, { attack_family }: p_war_city): Button[] {
    const { CITY_STATUS_AVOID_WAR, CITY_STATUS_NONE } = WarCodes;
    const isCapital = cfgCity?.type === WARS_CITY_TYPE_DU;
    const isAttacked = status !== CITY_STATUS_AVOID_WAR && status !== CITY_STATUS_NONE;
    if (isCapital && !(isAttacked && attack_family === DataCenter.myFamilyId)) return [];
    return [is_focus ? this.cancelBtn : this.jiHuoBtn];
  }

  /** Only the next city can be attacked, by players of a sufficient level. */
  private ordersInCampaign({ city_id, isMyFamily, status }: WarCityVO): Button[] {
    const isNext = !isMyFamily && WarState.of(this.warType).isNeighborCity(city_id);
    if (!isNext || warsHooks.trial.missingLevel(city_id) > 0) return [];
    const isFoughtFor = status === WarCodes.CITY_STATUS_WAR || status === WarCodes.CITY_STATUS_XUAN_WAR;
    return isFoughtFor ? [this.atkBtn, this.cityWarBtn] : [this.atkBtn];
  }

  private ordersBetweenServers(city: WarCityVO): Button[] {
    const { atkBtn, standBtn, diaoBingBtn, fanQiBtn, cityWarBtn } = this;
    const isNear = WarState.of(this.warType).isNeighborCity(city.city_id);
    atkBtn.gray = !isNear;
    diaoBingBtn.gray = !isNear || !FamilyDataCenter.instance.isSecOwner;
    return [city.isOurs ? standBtn : atkBtn, diaoBingBtn, ...(city.isMyFamily ? [fanQiBtn] : []), cityWarBtn];
  }

  private appear(): void {
    const { orders, ordersX: x } = this;
    // The buttons may still be moving in for the former city.
    Tween.clearAll(orders);
    orders.pos(0, orders.y).alpha = 0;
    Tween.to(orders, { x, alpha: 1 }, appearMs);
    this.timer.once(untilHintMs, this, this.explainMuster);
  }

  /** Tells leaders that they can send members' teams. The hint covers the signs of the fight, so it disappears. */
  private explainMuster(): void {
    const { diaoBingBtn } = this;
    if (!diaoBingBtn.visible || diaoBingBtn.gray) return;
    MainOpenTipsView.addTip(diaoBingBtn, '调集军团成员部队', onLeft);
    this.timer.once(hintMs, this, this.endHint);
  }

  private endHint(): void {
    MainOpenTipsView.removeTip(this.diaoBingBtn);
  }
}
