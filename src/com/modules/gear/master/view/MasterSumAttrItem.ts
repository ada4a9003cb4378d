/*
 * Shows the name and value of one attribute as a list row, on two grounds that take turns.
 */
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { MasterAttrItemUI } from '#res/master/MasterAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An attribute of the lord. */
export class MasterSumAttrItem extends MasterAttrItemUI {
  UpdateItem({ index, data }: UIListItemData<FightAttrVO>): void {
    // Row 0 shows bg, row 1 bg2 and row 2 bg again.
    this.bg.visible = index % 2 === 0;
    this.bg2.visible = index % 2 === 1;
    this.attrNameTxt.text = data.name;
    this.valTxt.text = data.valString;
  }
}
