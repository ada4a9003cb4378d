/*
 * Draws one place of a team's orders, either as a list item titled by its position or through
 * show() with a title of the caller's own.
 */
import { WarAutoCitySelectItemUI } from '#res/warAuto/WarAutoCitySelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { cityPicture } from '../../war/cityRewards.ts';
import { WarState } from '../../wars/WarState.ts';

/** A place in a team's orders, and the city that stands there. */
export class WarAutoCitySelectItem extends WarAutoCitySelectItemUI {
  UpdateItem({ index, data: cityId, parameter: warType }: UIListItemData<number, number>): void {
    this.show(`级别${index + 1}`, warType, cityId);
  }

  show(title: string, warType: number, cityId: number): void {
    const row = WarState.of(warType).type.cityCfg.get(cityId);
    this.titleTxt.text = title;
    // A free place (0) has no row, so it shows the plus sign and the invitation to choose.
    this.addImg.visible = !row;
    this.cityIcon.skin = cityPicture(row);
    this.cityTxt.text = row?.name ?? '选择城池';
  }
}
