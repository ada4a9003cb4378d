import { CheerSkillAttrItemUI } from '#res/cheerPrefix/CheerSkillAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** What an attribute of a tactic is now, and at the next level where there is one. */
export interface TacticGain {
  readonly name: string;
  readonly now: string;
  readonly next: string;
}

export class CheerPrefixSkillAttrItem extends CheerSkillAttrItemUI {
  UpdateItem({ data: { name, now, next } }: UIListItemData<TacticGain>): void {
    this.nameTxt.text = name;
    this.currentValueTxt.text = now;
    this.nextValueTxt.text = next;
    this.upImg.visible = next !== '';
  }
}
