import { type Gain, gainsOf } from '#modules/gear/equip/commanderGains';
import { CsgdWarEquipAttrItemUI } from '#res/warEquip/CsgdWarEquipAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_war_equip } from '../../csgdWar/csgdWarMessages.ts';

/** An attribute with its present and its next value; without a next one, it can't grow. */
export interface GainLine {
  readonly name: string;
  readonly val_1: string;
  readonly val_2?: string;
}

export const lineOf = ({ name, attribute }: Gain): GainLine => ({ name, val_1: attribute.valString });

/** What a worn piece gives now and with its next colour, which may add attributes. */
export function growthOf({ put_kind, color }: p_war_equip): GainLine[] {
  const [present, next] = [color, color + 1].map((one) => gainsOf(put_kind, one).map(lineOf)) as [
    GainLine[],
    GainLine[],
  ];
  return growing(present, next);
}

/** Joins the present and the next values of attributes. Some may be new with the next level. */
export function growing(present: readonly GainLine[], next: readonly GainLine[]): GainLine[] {
  const isNew = ({ name }: GainLine) => !present.some((line) => line.name === name);
  const lines = [...present, ...next.filter(isNew).map(({ name }) => ({ name, val_1: '' }))];
  return lines.map((line) => ({ ...line, val_2: next.find(({ name }) => name === line.name)?.val_1 }));
}

export class CsgdWarEquipAttrItem extends CsgdWarEquipAttrItemUI {
  UpdateItem({ data: { name, val_1, val_2 } }: UIListItemData<GainLine>): void {
    this.nameTxt.text = name;
    this.nowTxt.text = val_1;
    this.nextBox.visible = val_2 !== undefined;
    this.nextTxt.text = val_2 ?? '';
  }
}
