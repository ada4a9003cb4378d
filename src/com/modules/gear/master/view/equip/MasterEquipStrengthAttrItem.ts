import { MasterEquipStrengthAttrItemUI } from '#res/master/MasterEquipStrengthAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { groundOf } from '../weaponFigure.ts';

/** An attribute at the level of a place, and at the next one if there is any. */
export interface LevelGain {
  readonly name: string;
  readonly val_1: string;
  readonly val_2: string;
}

export class MasterEquipStrengthAttrItem extends MasterEquipStrengthAttrItemUI {
  UpdateItem({ index, data: { name, val_1, val_2 } }: UIListItemData<LevelGain>): void {
    this.itemBg.skin = groundOf(index);
    this.txtKey.text = `${name}：`;
    this.txtOldVal.text = val_1;
    this.txtNewVal.text = val_2;
    this.imgArrow.visible = val_2 !== '';
  }
}
