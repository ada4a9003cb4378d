import { PowerCompareValueItemUI } from '#res/powerCompare/PowerCompareValueItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export interface ValuePair {
  readonly name: string;
  readonly mine: string;
  readonly other: string;
}

/** A value that is compared, with the amounts of both players. */
export class PowerCompareValueItem extends PowerCompareValueItemUI {
  UpdateItem({ data: { name, mine, other } }: UIListItemData<ValuePair>): void {
    this.nameTxt.text = name;
    this.leftTxt.text = mine;
    this.rightTxt.text = other;
  }
}
