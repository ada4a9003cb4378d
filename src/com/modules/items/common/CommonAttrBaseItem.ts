import { CommonAttrBaseItemUI } from '#res/common/CommonAttrBaseItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { FightAttrVO } from '../attributes/FightAttrVO.ts';

/** One attribute of a list: its name, and its value at the other end. */
export class CommonAttrBaseItem extends CommonAttrBaseItemUI {
  UpdateItem({ data }: UIListItemData<FightAttrVO>): void {
    this.txtKey.text = data.name;
    this.txtVal.text = `+${data.valString}`;
  }
}
