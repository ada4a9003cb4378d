import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { MasterAttrItem2UI } from '#res/master/MasterAttrItem2UI';
import type { UIListItemData } from '#ui/UIListItemData';
import { groundOf } from './weaponFigure.ts';

/** An attribute that a bond gives. */
export class MasterAttrItem2 extends MasterAttrItem2UI {
  UpdateItem({ index, data }: UIListItemData<FightAttrVO | null>): void {
    this.bg.skin = groundOf(index);
    this.txtName.text = data?.name ?? '';
    this.txtVal.text = data ? `+${data.valString}` : '';
  }
}
