/*
 * A list row with a checkbox for one quality. UpdateItem keeps the vo that the list hands over,
 * and a tap writes the new tick into that same object before it calls the list's callback, so the
 * callback can already read the changed selection from it.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { EquipRecyclePingZhiItemUI } from '#res/equip/EquipRecyclePingZhiItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { EquipSelectColorVo } from '../EquipSelectColorVo.ts';
import { qualitySelection } from '../qualitySelections.ts';

/** A quality to be ticked, if there is anything of it. */
export class EquipRecyclePingZhiItem extends EquipRecyclePingZhiItemUI {
  protected quality!: EquipSelectColorVo;
  private onTick!: () => void;

  protected override addClick(): void {
    this.addOnClick(this, this, this.toggle, EventType.CLICK, null, 0);
  }

  UpdateItem({ data, parameter }: UIListItemData<EquipSelectColorVo, () => void>): void {
    this.quality = data;
    this.onTick = parameter;
    this.titleTxt.text = `${ColorUtil.COLOR_NAMES[data.color]}品质`;
    this.titleTxt.color = ColorUtil.COLOR_VALUES[data.color];
    this.checkBox.selected = data.isSelect;
  }

  private toggle(): void {
    const { quality } = this;
    // Unticking stops at the first operand, so hasSome and its tip come into play only when the
    // player tries to tick.
    quality.isSelect = !quality.isSelect && this.hasSome();
    this.checkBox.selected = quality.isSelect;
    this.onTick();
  }

  private hasSome(): boolean {
    const { color, type } = this.quality;
    const { pieces, verb } = qualitySelection(type);
    // With `pieces` null there is nothing to look through, and the tick is let through.
    const isThere = pieces === null || pieces().some((piece) => piece.color === color);
    if (!isThere) TipsUtil.showTips(`没有可${verb}的${ColorUtil.COLOR_NAMES[color]}品质装备`);
    return isThere;
  }
}
