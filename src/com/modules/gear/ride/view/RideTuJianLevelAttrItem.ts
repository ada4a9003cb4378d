/*
 * Shows one attribute as icon, name and signed value, and keeps the value inside the row.
 */
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { RideTuJianLevelAttrItemUI } from '#res/ride/RideTuJianLevelAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const gap = 8;

/** An attribute that a pair of mounts gives, with its sign. */
export class RideTuJianLevelAttrItem extends RideTuJianLevelAttrItemUI {
  UpdateItem({ data: { code, name, valString } }: UIListItemData<FightAttrVO>): void {
    this.attrIcon.skin = `rideTuJian/attr_${code}.png`;
    this.nameTxt.text = name;
    // Measured after the name is set, as its width counts: 200 − 40 − 70 − 8 leaves 82.
    this.valueTxt.maxWidth = this.width - this.nameTxt.x - this.nameTxt.width - gap;
    this.valueTxt.text = `+${valString}`;
  }
}
