import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { SymbolAttrItemUI } from '#res/familySymbol/SymbolAttrItemUI';
import { UILabel } from '#ui/controls/UILabel';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { SymbolInfoVo } from '../SymbolInfoVo.ts';
import { nameFor } from './WeaponPage.ts';

/** What a weapon gives. The list's parameter is the weapon: its numbers roll when it grows. */
export class SymbolAttrItem extends SymbolAttrItemUI {
  private value!: UILabel;

  protected override initUI(): void {
    this.value = UILabel.create(this.txtVal);
  }

  UpdateItem({ data: attribute, parameter: weapon }: UIListItemData<FightAttrVO, SymbolInfoVo>): void {
    this.txtKey.text = `${nameFor(attribute)}：`;
    // Numbers roll only when the same attribute grows. After scrolling, the row has shown another one before.
    if (this.value.checkIsTempDataChange(weapon, attribute.code)) this.value.text = attribute.valStringLimitLen;
    else this.value.setNumberLerp(attribute.valStringLimitLen);
  }
}
