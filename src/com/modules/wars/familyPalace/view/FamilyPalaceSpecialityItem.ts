/*
 * Draws a city card with its speciality and lets the player mark chosen cities for five. Choices
 * and marks live in `FamilyPalaceDataCenter`, not in the card: `UpdateItem` reads them from there,
 * and a tap on the box writes the marks back and sends `UPDATE_FAMILY_PALACE_WIELD`.
 * `showSpeciality` draws the part that the preview card shares.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyPalaceSpecialityItemUI } from '#res/familypalace/FamilyPalaceSpecialityItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_war_city_speciality } from '../../war/warMessages.ts';
import { WarState } from '../../wars/WarState.ts';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';

const palace = () => FamilyPalaceDataCenter.instance;

export const warCity = (cityId: number) => WarState.of(GameConst.MATCH_TYPE_WAR).type.cityCfg.get(cityId);

/** A city and its speciality. */
export function showSpeciality(view: FamilyPalaceSpecialityItemUI, { city_id, rewards }: p_war_city_speciality): void {
  // The card has room for one reward, so the first stands for all. With an empty list `goods` is
  // undefined: the name goes blank, and the icon is cleaned so that a refilled card doesn't keep
  // the former city's goods.
  const [goods] = GoodsVO.GetPItemToVos(rewards);
  view.cityTxt.text = warCity(city_id)?.name ?? '';
  view.goodsTxt.text = goods?.item.name ?? '';
  if (goods) view.goodsItem.SetGoodsVoData(goods);
  else view.goodsItem.Clean();
  view.goodsItem.clickEnable = goods !== undefined;
}

/** A city of the sacrifice, or the place for one. */
export class FamilyPalaceSpecialityItem extends FamilyPalaceSpecialityItemUI {
  private cityId!: number;

  protected override addClick(): void {
    this.fiveBox.on('click', this, (event) => {
      // The box lies on the card of the city: this tap must not choose the city as well.
      event.stopPropagation();
      this.markFive();
    });
  }

  UpdateItem({ data: city }: UIListItemData<p_war_city_speciality>): void {
    // Once the wield is used, the box gives way to the rate. A rate of 2 then reads `X2倍`, while a
    // rate of 1 shows nothing.
    const isUsed = palace().isUseWield();
    // Before the choice, the cities of the last sacrifice stand here.
    const isChosen = palace().selCityIds.includes(city.city_id);
    this.cityId = city.city_id;
    showSpeciality(this, city);
    this.selectImg.visible = false;
    this.emptyTxt.visible = city.city_id === 0;
    this.fiveBox.visible = isChosen && !isUsed;
    this.fiveBox.selected = palace().selFiveCityIds.includes(city.city_id);
    this.rateTxt.text = isUsed && city.rate > 1 ? `X${city.rate}倍` : '';
  }

  /**
   * The city is taken out before it may be added again, so it can't be listed twice: with marks
   * [3, 5], ticking 5 gives [3, 5] and unticking it gives [3]. The event goes out even if the
   * marks may not change.
   */
  private markFive(): void {
    const { cityId } = this;
    if (palace().isCanWield()) {
      const others = palace().selFiveCityIds.filter((city) => city !== cityId);
      palace().selFiveCityIds = this.fiveBox.selected ? [...others, cityId] : others;
    }
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_PALACE_WIELD);
  }
}
