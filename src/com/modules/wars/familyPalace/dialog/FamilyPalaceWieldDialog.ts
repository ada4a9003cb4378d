/*
 * Shows the three places of the sacrifice, what the fivefold yield costs, and the button that
 * sends it all to the server. The choice lives in the shared palace data, where the preview dialog
 * and the cards change it; this dialog reads it again at each Refresh. Once a sacrifice is made,
 * the event WAR_CITY_WIELD runs onOpen again, which fetches the list with the new rates.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { textColor } from '#core/util/palette';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FamilyPalaceWieldDialogUI } from '#res/familypalace/FamilyPalaceWieldDialogUI';
import { showPayable } from '#ui/controls/showPayable';
import { UIList } from '#ui/lists/UIList';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { p_war_city_speciality } from '../../war/warMessages.ts';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import { FamilyPalaceSpecialityItem, warCity } from '../view/FamilyPalaceSpecialityItem.ts';

const palace = () => FamilyPalaceDataCenter.instance;
const { WIELD_CITIES } = FamilyPalaceDataCenter;

/** The emperor sacrifices for three cities, whose specialities then grow faster. */
export class FamilyPalaceWieldDialog extends FamilyPalaceWieldDialogUI {
  private cities!: UIList<FamilyPalaceSpecialityItem>;

  protected override initUI(): void {
    // Comes first, so that the list is not drawn from a choice left over from before.
    palace().cleanWieldCityIds();
    this.hintTxt.text = `每日${palace().wieldHours}可为三座城池祭祀，其特产产量翻倍`;
    this.cities = UIList.SetUIList(this, this.list, FamilyPalaceSpecialityItem, this.choose, false);
    this.cities.SetSpace(9, 0);
    this.costIcon.skin = GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD).skin;
  }

  protected override addEvent(): void {
    // A sacrifice changes the rates in the list of specialities: ask for it again.
    this.addEventListener(SocketCommand.WAR_CITY_WIELD, this, this.onOpen);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.sacrifice);
  }

  override onOpen(): void {
    WarDataCenter.instance.m_war_city_speciality_tos_req();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { selCityIds, selFiveCityIds } = palace();
    const isUsed = palace().isUseWield();
    // Only cities marked for the fivefold yield cost anything. With two of them at 100 each the
    // sum is 200; a city that warCity doesn't find adds nothing.
    const cost = selFiveCityIds.reduce((sum, city) => sum + (warCity(city)?.five_cost ?? 0), 0);
    this.cities.array = this.shownCities(selCityIds);
    this.costBox.visible = cost > 0;
    this.costTxt.text = String(cost);
    showPayable(this.costTxt, this.btn, cost <= DataCenter.myGold, [textColor.number, textColor.bad]);
    // Two reasons make the button gray, but only a sacrifice already made changes its label. Too
    // few cities still let a tap lead to the choice of cities.
    this.btn.gray = isUsed || selCityIds.length < WIELD_CITIES;
    this.btn.label = isUsed ? '已祭祀' : '祭 祀';
  }

  /** What is chosen; before that, what the last sacrifice was for. */
  private shownCities(chosen: readonly number[]): p_war_city_speciality[] {
    const war = WarDataCenter.instance;
    // A rate above 1 marks a city that a sacrifice is working for.
    const blessed = war.war_city_speciality_list.filter(({ rate }) => rate > 1);
    const cities = chosen.length > 0 ? chosen.map((city) => war.getSpecialityCityInfo(city)) : blessed;
    // The list has one card for each place: with one city known, the other two get blank records,
    // which can be tapped to choose a city.
    return Array.from({ length: WIELD_CITIES }, (_, index) => cities[index] ?? new p_war_city_speciality());
  }

  private choose(): void {
    // Clears the selection, as a tap on any card means the same: open the choice of cities.
    this.cities.SetIndex(-1);
    if (palace().isCanWield()) this.dispatchEvent(ModuleCommand.OPEN_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG);
  }

  private sacrifice(): void {
    const { selCityIds, selFiveCityIds } = palace();
    if (!palace().isCanWield()) return;
    // Nothing is sent until all places are filled; the tap opens the choice of cities instead.
    if (selCityIds.length < WIELD_CITIES)
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG);
    else palace().m_war_city_wield_tos(selCityIds, selFiveCityIds);
  }
}
