/*
 * Draws a city card for choosing: the shared city and goods, plus a frame around cities already in
 * `selCityIds`. The card handles no tap itself and hides the box, rate and empty text of the
 * shared layout.
 */
import { FamilyPalaceSpecialityItemUI } from '#res/familypalace/FamilyPalaceSpecialityItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_war_city_speciality } from '../../war/warMessages.ts';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import { showSpeciality } from './FamilyPalaceSpecialityItem.ts';

/** A city that the emperor can choose. */
export class FamilyPalaceSpecialityPreviewItem extends FamilyPalaceSpecialityItemUI {
  protected override initUI(): void {
    this.fiveBox.visible = this.rateTxt.visible = this.emptyTxt.visible = false;
    this.height = 216;
  }

  UpdateItem({ data: city }: UIListItemData<p_war_city_speciality>): void {
    // Has to come first: it makes the goods clickable whenever there are any, which the line below
    // takes back.
    showSpeciality(this, city);
    // A tap anywhere on the card chooses the city.
    this.goodsItem.clickEnable = false;
    this.selectImg.visible = FamilyPalaceDataCenter.instance.selCityIds.includes(city.city_id);
  }
}
