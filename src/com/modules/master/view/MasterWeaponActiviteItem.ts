/*
 * Fills a list row with one attribute: its name, a plus sign and its value as FightAttrVO formats
 * it.
 */
import { MasterWeaponActiviteItemUI } from '#res/master/MasterWeaponActiviteItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { FightAttrVO } from '../../hero/FightAttrVO.ts';

/** An attribute that a weapon gives. */
export class MasterWeaponActiviteItem extends MasterWeaponActiviteItemUI {
  UpdateItem({ data }: UIListItemData<FightAttrVO>): void {
    this.attrTxt.text = `${data.name} +${data.valString}`;
  }
}
