import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { SymbolShiftItemUI } from '#res/familySymbol/SymbolShiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { type ShiftAttribute, targetOf } from '../SymbolInfoVo.ts';

/** How many attributes a weapon can hold. */
const mostHeld = 9;

/** What a weapon holds, and its free places. */
export const withFreePlaces = (held: readonly ShiftAttribute[]): (ShiftAttribute | null)[] => [
  ...held,
  ...Array<null>(Math.max(0, mostHeld - held.length)).fill(null),
];

/** An attribute that a roll has brought: for whom it is, and how good. Those worth keeping have a mark. */
export class SymbolShiftItem extends SymbolShiftItemUI {
  UpdateItem({
    data,
    parameter: marked,
  }: UIListItemData<ShiftAttribute | null, readonly ShiftAttribute[] | null>): void {
    // What a free place says begins where others tell their stage.
    this.txtAttr.left = data ? 80 : 18;
    if (!data) {
      this.txtStage.text = '';
      this.txtAttr.text = '空属性';
      this.txtAttr.color = textColor.onPaperQuiet;
      this.imgMark.visible = false;
      return;
    }
    const { row, attribute } = data;
    this.txtStage.text = row ? `${row.stage}阶` : '';
    this.txtAttr.text = `${targetOf(data)}${attribute.name}：${attribute.valString}`;
    this.txtAttr.color = ColorUtil.GetQualityToColor(row?.color ?? 1);
    this.imgMark.visible = marked?.includes(data) ?? false;
  }
}
