/*
 * Fills one list row with a city's name, the team count in brackets and its picture. The list's
 * parameter is the war type, under which the city's row is looked up.
 */
import { WarTroopsCityItemUI } from '#res/war/WarTroopsCityItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { cityPicture } from '../../war/cityRewards.ts';
import { warCityRow } from '../WarTypeVO.ts';

/** A city, and how many of the player's teams are there. */
export class WarTroopsCityItem extends WarTroopsCityItemUI {
  UpdateItem({ data, parameter }: UIListItemData<{ cityId: number; teams: number }, number>): void {
    const city = warCityRow(parameter, data.cityId);
    this.cityTxt.text = `${city?.name}（${data.teams}）`;
    this.cityIcon.skin = cityPicture(city);
  }
}
