/*
 * Shows a city's picture and name in a list where one can be picked, with a mark on the picked
 * one. The list's parameter is the war type, which decides whose city table is read.
 */
import { WarManorWaiveItemUI } from '#res/war/WarManorWaiveItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarState } from '../../wars/WarState.ts';
import type { p_war_family_city } from '../../wars/warsMessages.ts';
import { cityPicture } from '../cityRewards.ts';

/** A city that could be given up. */
export class WarManorWaiveItem extends WarManorWaiveItemUI {
  UpdateItem({ data: { city_id }, parameter }: UIListItemData<p_war_family_city, number>, isSelected: boolean): void {
    const row = WarState.of(parameter).type.cityCfg.get(city_id);
    this.cityIcon.skin = cityPicture(row);
    this.cityNameTxt.text = row?.name ?? '';
    this.isSelect = isSelected;
  }

  /**
   * Being a setter, it can change the mark without filling the row again.
   */
  set isSelect(value: boolean) {
    this.selectIcon.visible = value;
  }
}
