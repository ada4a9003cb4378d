import { StringUtil } from '#core/util/StringUtil';
import type { Sprite } from '#engine/display/Sprite';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** A part of what an item's tip says, from top to bottom. One that has nothing to say is left out. */
export interface TipSection {
  title: string;
  goods?: readonly GoodsVO[];
  extra?: () => Sprite;
  /** Short lines, set in two columns. */
  columns?: readonly string[];
  text?: string;
  button?: SectionButton;
  /** The name by which the guide finds the section's button. */
  name?: string;
}

/** Leads to where more can be made of the item. */
export interface SectionButton {
  label: string;
  isRed: boolean;
  isGray?: boolean;
  press(): void;
}

export const attributeLine = ({ line }: FightAttrVO) => line;

export const linesOf = (lines: readonly string[]) => lines.join('<br/>');

/** What the piece itself gives. Some attributes are told in a sentence of their own. */
export function baseAttributes(vo: GoodsVO): TipSection {
  const attributes = vo.getEquipBaseAttr(-1);
  const isTold = ({ show_type }: FightAttrVO) => show_type === 0;
  return {
    title: '基础属性',
    columns: attributes.filter((attribute) => !isTold(attribute)).map(attributeLine),
    text: linesOf(attributes.filter(isTold).map(({ desc, valString }) => StringUtil.Format(desc, valString))),
  };
}

/** An attribute in words. All heroes have it, unless it belongs to a divine weapon. */
export const sharedAttributeLine = (attribute: FightAttrVO) =>
  (FightAttrMgr.checkIsAttrBelongSweapon(attribute.code) ? '' : '全体') + attributeLine(attribute);
