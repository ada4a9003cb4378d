import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarAtkDialogUI } from '#res/war/WarAtkDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CityOrders } from '../../wars/CityOrders.ts';
import type { WarCityVO } from '../../wars/WarCityVO.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import type { m_wars_deploy_toc } from '../../wars/warsMessages.ts';
import { cityPicture } from '../cityRewards.ts';
import { FamilyCampItem } from '../FamilyCampItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const { TYPE_DECLARE_WAR, TYPE_JIESAN_CAMP, TYPE_JOIN_CAMP } = WarCodes;
const askAgainMs = 5000;
/** The space below the list of armies. */
const margin = 40;
const roomForOrders = 206;
const roomForLatecomers = 116;
/** The height of the window once all armies have left. */
const emptyHeight = 640;
const war = () => WarDataCenter.instance;

/** The armies that gather for the attack on a city, and what their leader orders until they set out. */
export class WarAtkDialog extends WarAtkDialogUI {
  private cityId = 0;
  private warType: number = GameConst.MATCH_TYPE_WAR;
  private armies!: UIList<FamilyCampItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.WAR_RES, UrlConfig.WORLD_MAP_RES];
  }

  protected override initUI(): void {
    this.armies = UIList.SetUIList(this, this.list, FamilyCampItem);
    this.armies.SetSpace(10, 10);
    this.timer.loop(1000, this, this.followCountdown);
    // The server doesn't tell by itself of armies that come to the camp.
    this.timer.loop(askAgainMs, this, this.askCamp);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_WAR_ATK_LIST, this, this.askCamp);
    this.addEventListener(ModuleCommand.M_WAR_DEPLOY, this, ({ war_type, city_id, op_type }: m_wars_deploy_toc) => {
      const isHere = war_type === this.warType && city_id === this.cityId;
      if (!isHere || op_type !== TYPE_DECLARE_WAR) return;
      const { city } = this;
      this.close();
      // The player who has given the order to attack sees the battlefield.
      if (city) new CityOrders(city).showBattlefield();
    });
    this.addEventListener(ModuleCommand.M_WAR_CITY_INFO_SM, this, this.Refresh);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.jiesanbtn, this.askToDisband);
    this.addOnClick(this, this.zhengbingbtn, () => war().m_war_conscription_send_tos_req(this.cityId));
    this.addOnClick(this, this.paiqianbtn, () => {
      const { cityId: city_id, warType: war_type } = this;
      this.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: TYPE_JOIN_CAMP, city_id, war_type });
    });
    this.addOnClick(this, this.atkbtn, this.attack);
    this.addOnClick(this, this.followbtn, this.follow);
  }

  override onOpen({ cityid, war_type }: { readonly cityid: number; readonly war_type: number }): void {
    const { cityCfg, cityTypeCfg } = WarState.of(war_type).type;
    const row = cityCfg.get(cityid);
    this.cityId = cityid;
    this.warType = war_type;
    this.cityIcon.skin = cityPicture(row);
    this.atkhtml.innerHTML = `${ColorUtil.GetColorHtml(row?.name ?? '', ColorUtil.FONT_ORANGE)}攻城集结`;
    this.cityTypename.text = cityTypeCfg.get(row?.type ?? 0)?.name ?? '';
    // The data center may still have the armies of an earlier rally for this city.
    war().deleteFamilyTeamList(cityid);
    this.Refresh();
    this.askCamp();
  }

  private askToDisband(): void {
    const { cityId, warType: war_type } = this;
    TipsUtil.showDialog(this, `是否解散${this.cityName}的攻城集结，让所有部队返回？`, '提示', () => {
      war().m_wars_operate_tos_req(TYPE_JIESAN_CAMP, cityId, { war_type });
      this.close();
    });
  }

  /** Gives the order to attack. If the rally has an hour, of which the whole legion has read, the player is asked first. */
  private attack(): void {
    const { attackTime, cityId, warType } = this;
    const order = () => war().m_wars_deploy_tos(warType, cityId, TYPE_DECLARE_WAR, []);
    if (secondsUntil(attackTime) <= 0) {
      order();
      return;
    }
    const time = DateUtil.GetMDHM(attackTime);
    TipsUtil.showDialog(this, `${this.cityName}的总攻定于${time}，是否提前发起？`, '提示', order);
  }

  private follow(): void {
    const { city } = this;
    this.close();
    if (city) new CityOrders(city, DataCenter.myFamilyId).attack();
  }

  private get city(): WarCityVO | undefined {
    return WarState.of(this.warType).city(this.cityId);
  }

  private get cityName(): string {
    return WarState.of(this.warType).type.cityCfg.get(this.cityId)?.name ?? '';
  }

  private askCamp(): void {
    war().m_wars_family_camp_tos_req(this.warType, this.cityId);
  }

  protected override Refresh(): void {
    const { hasLeft, canFollow, warType: war_type } = this;
    const armies = war().familyTeamList.get(this.cityId);
    // As long as the server hasn't told, the armies may already have left.
    this.orders.visible = armies !== undefined && !hasLeft;
    this.followbtn.visible = canFollow;
    if (hasLeft && armies?.length === 0 && this.height > emptyHeight) this.fitHeight(emptyHeight);
    const bottom = canFollow ? roomForLatecomers : hasLeft ? margin : roomForOrders;
    // The window doesn't grow with the armies, which come all the time: the buttons below would move away from the finger.
    this.list.height = this.height - this.list.top! - bottom;
    this.empty.centerY = (this.list.top! - bottom) / 2;
    this.armies.parameter = { war_type, armies: armies ?? [], hasLeft };
    this.armies.array = armies ?? [];
    // After a rally no more armies are to be expected.
    this.empty.UpdateInfo(hasLeft ? '大营中已无部队' : '该集结暂未入驻城池部队');
    this.empty.visible = armies?.length === 0;
    this.atkbtn.gray = !armies || this.attackTime > 0;
    this.atkbtn.greyFor(this.empty, this.empty.visible);
    this.showCountdown();
  }

  /** Whether the armies have set out. They march for a while before the fight begins. */
  private get hasLeft(): boolean {
    const { attackTime, city } = this;
    const hasStruck = attackTime > 0 && secondsUntil(attackTime) <= 0;
    return hasStruck || (city !== undefined && city.status !== WarCodes.CITY_STATUS_XUAN_WAR);
  }

  /** Whether the player can still send a team after the armies. */
  private get canFollow(): boolean {
    const over: readonly (number | undefined)[] = [
      undefined,
      WarCodes.CITY_STATUS_NONE,
      WarCodes.CITY_STATUS_AVOID_WAR,
    ];
    return this.hasLeft && !over.includes(this.city?.status);
  }

  /** Why nobody can give orders any more: the city has a truce, the rally is over, or the armies have left. */
  private get outcome(): string {
    const { city } = this;
    if (city?.status === WarCodes.CITY_STATUS_AVOID_WAR) return `${city.statusName}...`;
    return city?.status === WarCodes.CITY_STATUS_NONE ? '集结已结束' : '已发动总攻';
  }

  /** When the armies set out by themselves, in server seconds; 0 for never. */
  private get attackTime(): number {
    return war().auto_attack_time.get(this.cityId) ?? 0;
  }

  /** Hides the orders when the countdown is over. */
  private followCountdown(): void {
    if (this.orders.visible === this.hasLeft) this.Refresh();
    else this.showCountdown();
  }

  private showCountdown(): void {
    const left = this.hasLeft ? 0 : secondsUntil(this.attackTime);
    const time = ColorUtil.GetColorHtml(DateUtil.GetHMS(left), ColorUtil.FONT_GREEN);
    const isByHand = this.attackTime === 0 && !this.hasLeft;
    this.tips1.innerHTML = isByHand ? '军团长手动发起总攻' : left > 0 ? `总攻倒计时：${time}` : this.outcome;
  }
}
