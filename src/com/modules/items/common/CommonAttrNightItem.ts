import { AttrItem2UI } from '#res/base/AttrItem2UI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { FightAttrVO } from '../attributes/FightAttrVO.ts';

/** One attribute of a list on dark ground: its name, and its value at the other end. */
export class CommonAttrNightItem extends AttrItem2UI {
  UpdateItem({ data }: UIListItemData<FightAttrVO>): void {
    this.txtKey.text = data.name;
    this.txtVal.text = `+${data.valString}`;
  }
}
