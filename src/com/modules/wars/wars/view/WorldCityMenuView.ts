import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_war_city } from '#core/net/sharedRecords';
import { Tween } from '#engine/core/Tween';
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
/** The orders stand at the right edge of a phone. */
const onLeft = 1;
const appearMs = 200;
const untilHintMs = 400;
const hintMs = 5000;
/** The card ends where the city begins. */
const cardRight = -100;
/** The news stand below the city's name and its truce, or end above its swords. */
const belowName = 56;
/** The heads of the player's teams there, and how long they rest. */
const teamsHeight = 66;
const aboveCity = -226;
const gap = 6;

/** Around a city on the map: what it is, what happens there, and what the player can do about it. */
export class WorldCityMenuView extends WorldCityMenuViewUI {
  private warType!: number;
  cityId!: number;
  private record!: p_war_city | null;
  private card!: WarCityInfoView;
  private news!: WorldCityWarInfoView;
  /** Where the orders come to rest. */
  private ordersX!: number;
  /** Where the city's name stands: the greater the city, the lower. */
  nameTop!: number;
  /** At the lower edge of the land, everything stands above or beside the city. */
  hasRoomBelow!: boolean;
  /** At the upper edge, signs of the screen lie over what stands high above the city. */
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

  /** What can be done there shows as soon as the server has told of the city. */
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
    // In a campaign nobody comes but the player's own legion: as long as it doesn't, there is no news.
    const isQuiet = city.isOfCampaign && record?.status === WarCodes.CITY_STATUS_NONE;
    news.visible = record !== null && city.cfgCity.type !== WARS_CITY_TYPE_BORN && !isQuiet;
    if (record && news.visible) news.setData(city, record);
    this.arrange(teamsIn(city.cfgCity, WarState.of(this.warType)).length > 0);
  }

  /** Around the city and its name, where nothing of the screen lies over them. */
  private arrange(hasTeams: boolean): void {
    const { card, news } = this;
    const { isCrossServer, missionType } = WarState.of(this.warType).type;
    // Between servers, the signs of the screen stand beside the city: there the card takes the place below it.
    const isCardBelow = isCrossServer && this.hasRoomBelow;
    if (isCardBelow) card.pos(-card.width / 2, this.nameTop + belowName);
    else card.pos(cardRight - card.width, -card.height / 2 - (this.hasRoomBelow ? 30 : 80));
    // Missions lie over what stands high above it.
    const isFreeAbove = this.hasRoomAbove && missionType === 0;
    const isNewsBelow = this.hasRoomBelow && (!isCardBelow || !isFreeAbove);
    const belowTeams = belowName + (hasTeams ? teamsHeight : 0);
    const below = isCardBelow ? card.y + card.height + gap : this.nameTop + belowTeams;
    news.pos(-news.width / 2, isNewsBelow ? below : this.nameTop + aboveCity - news.height);
  }

  /** What can be done there. What can't be done now is grey, and says why when it is pressed nevertheless. */
  private getBtnList(): Button[] {
    const { city, record, warType } = this;
    const type = city?.cfgCity?.type;
    if (!city || !record || type === WARS_CITY_TYPE_BORN || city.isBroken) return [];
    const { isCampaign, isCrossServer } = WarState.of(warType).type;
    this.fanQiBtn.gray = !FamilyDataCenter.instance.isSecOwner;
    if (isCampaign) return this.ordersInCampaign(city);
    if (isCrossServer) return this.ordersBetweenServers(city);
    // The capital of the own server is fought for at its gates, on a land of their own.
    const isAtGates = warType === MATCH_TYPE_KING_WAR;
    if (type === WARS_CITY_TYPE_KING) return isAtGates ? [this.joinBtn] : [this.kingBtn, this.joinBtn];
    return city.isMyFamily ? [this.standBtn, this.fanQiBtn, this.cityWarBtn] : this.ordersAgainst(city, record);
  }

  /** Against a city that another legion holds, or nobody. */
  private ordersAgainst(city: WarCityVO, record: p_war_city): Button[] {
    const orders = new CityOrders(city, record.attack_family);
    this.atkBtn.gray = !GuideConst.isWar && orders.reasonAgainstAttack() !== '';
    this.jijieBtn.gray = !GuideConst.isWar && orders.reasonAgainstRally() !== '';
    const together = this.orderToAll(city, record);
    // Capitals fall to the whole legion only.
    const isForAll = this.atkBtn.gray && WarState.of(this.warType).isCityCanAttack(city);
    for (const order of together) emphasize(order, isForAll);
    const leaders = FamilyDataCenter.instance.isSecOwner ? [...together, ...this.focusOrders(city, record)] : [];
    return [this.atkBtn, ...leaders, this.cityWarBtn];
  }

  /**
   * The legion gathers before a city that nobody attacks, and then attacks together. That order keeps its place as the
   * fight begins: the next ones stay under the finger.
   */
  private orderToAll({ status }: WarCityVO, { attack_family }: p_war_city): Button[] {
    if (attack_family === 0) return [this.jijieBtn];
    this.zonggongBtn.gray = status !== WarCodes.CITY_STATUS_XUAN_WAR;
    return attack_family === DataCenter.myFamilyId ? [this.zonggongBtn] : [];
  }

  /** A capital becomes a target once the legion attacks it. */
  private focusOrders({ is_focus, status, cfgCity }: WarCityVO, { attack_family }: p_war_city): Button[] {
    const { CITY_STATUS_AVOID_WAR, CITY_STATUS_NONE } = WarCodes;
    const isCapital = cfgCity?.type === WARS_CITY_TYPE_DU;
    const isAttacked = status !== CITY_STATUS_AVOID_WAR && status !== CITY_STATUS_NONE;
    if (isCapital && !(isAttacked && attack_family === DataCenter.myFamilyId)) return [];
    return [is_focus ? this.cancelBtn : this.jiHuoBtn];
  }

  /** Only the next city can be attacked, by those who are strong enough. */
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
    // They may still be on their way to the city before.
    Tween.clearAll(orders);
    orders.pos(0, orders.y).alpha = 0;
    Tween.to(orders, { x, alpha: 1 }, appearMs);
    this.timer.once(untilHintMs, this, this.explainMuster);
  }

  /** Officers may send the teams of others. The words lie over the signs of the city's fight: they don't stay. */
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
