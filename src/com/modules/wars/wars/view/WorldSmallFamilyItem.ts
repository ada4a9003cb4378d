/*
 * Fills one row of a legend with the flag of a legion's side and the legion's name, green for the
 * player's own and white for others. A legion missing from the war's families gets an empty name.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WorldSmallFamilyItemUI } from '#res/worldScene/WorldSmallFamilyItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarState } from '../WarState.ts';

/** Tells which colour on the small map is whose. */
export class WorldSmallFamilyItem extends WorldSmallFamilyItemUI {
  UpdateItem({ data: familyId, parameter: warType }: UIListItemData<number, number>): void {
    const war = WarState.of(warType);
    this.imgFlag.skin = `worldMap/flag_bg${war.sideOf(familyId)}.png`;
    this.txtName.text = war.families.get(familyId)?.family_name ?? '';
    const isOwn = familyId === DataCenter.myFamilyId;
    this.txtName.color = isOwn ? ColorUtil.qualityOnPicture(ColorUtil.QUALITY_GREEN) : ColorUtil.WHITE;
  }
}
