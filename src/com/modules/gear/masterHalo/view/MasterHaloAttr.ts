/*
 * Fills one cell of an attribute list: the code of the attribute picks the icon file, and its name
 * and formatted value make the text.
 */
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { MasterHaloAttrItemUI } from '#res/masterHalo/MasterHaloAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** What a whole line-up gains of one attribute. */
export class MasterHaloAttr extends MasterHaloAttrItemUI {
  UpdateItem({ data: { code, name, valStringLimitLen } }: UIListItemData<FightAttrVO>): void {
    this.imgIcon.skin = `masterHalo/img_attr_icon_${code}.png`;
    this.lbAttr.text = `${name} +${valStringLimitLen}`;
  }
}
