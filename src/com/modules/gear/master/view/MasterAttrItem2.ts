import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { MasterAttrItem2UI } from '#res/master/MasterAttrItem2UI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { groundOf } from './weaponFigure.ts';

/** An attribute that a bond gives. The first one of each names the bond. */
export interface BondGain {
  readonly attribute: FightAttrVO;
  readonly bond: string;
}

export class MasterAttrItem2 extends MasterAttrItem2UI {
  UpdateItem({ index, data }: UIListItemData<BondGain | null>): void {
    this.bg.skin = data ? groundOf(index) : '';
    this.bondTxt.text = data?.bond ?? '';
    this.txtName.text = data?.attribute.name ?? '';
    this.txtVal.text = data ? `+${data.attribute.valString}` : '';
  }
}
