import { ColorUtil } from '#core/util/ColorUtil';
import { SymbolShiftItemUI } from '#res/familySymbol/SymbolShiftItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { type ShiftAttribute, targetOf } from '../SymbolInfoVo.ts';

/** An attribute that a roll has brought: for whom it is, and how good. Those worth keeping have a mark. */
export class SymbolShiftItem extends SymbolShiftItemUI {
  UpdateItem({ data, parameter: marked }: UIListItemData<ShiftAttribute, readonly ShiftAttribute[] | null>): void {
    const { row, attribute } = data;
    this.txtStage.text = row ? `${row.stage}阶` : '';
    this.txtAttr.text = `${targetOf(data)}${attribute.name}：${attribute.valString}`;
    this.txtAttr.color = ColorUtil.GetQualityToColor(row?.color ?? 1);
    this.imgMark.visible = marked?.includes(data) ?? false;
  }
}
