import { CommonAttrBaseItemUI } from '#res/common/CommonAttrBaseItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { FightAttrVO } from '../attributes/FightAttrVO.ts';

const gap = 8;

/** One attribute of a list: its name, and its value at the other end. */
export class CommonAttrBaseItem extends CommonAttrBaseItemUI {
  UpdateItem({ data }: UIListItemData<FightAttrVO>): void {
    this.txtKey.text = data.name;
    this.txtVal.maxWidth = this.width - this.txtKey.width - gap;
    this.txtVal.text = `+${data.valString}`;
  }
}
