/*
 * Writes the name of an attribute and its value with a plus sign, which is put before whatever
 * text the value has.
 */
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { HeroStageAttrItemUI } from '#res/heroInfo/HeroStageAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** What a hero has gained of an attribute. */
export class HeroStageAttrItem extends HeroStageAttrItemUI {
  UpdateItem({ data: { name, valString } }: UIListItemData<FightAttrVO>): void {
    this.nameTxt.text = name;
    this.valueTxt.text = `+${valString}`;
  }
}
