/*
 * Writes one attribute as a single line in a list: its name, a plus sign and its value.
 */
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { MasterWeaponActiviteItemUI } from '#res/master/MasterWeaponActiviteItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An attribute that a weapon gives. */
export class MasterWeaponActiviteItem extends MasterWeaponActiviteItemUI {
  UpdateItem({ data }: UIListItemData<FightAttrVO>): void {
    this.attrTxt.text = `${data.name} +${data.valString}`;
  }
}
