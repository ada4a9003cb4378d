/*
 * Shows a row for every carving level from 1 up to the highest that the piece's type allows, so
 * suits beyond its present carving can be read as well.
 */
import { numbersFrom } from '#core/config/cells';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeCarveSuitDialogUI } from '#res/forge/ForgeCarveSuitDialogUI';
import { rowsByText } from '#ui/lists/rowsByText';
import type { XListView } from '#ui/lists/XListView';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { ForgeCarveSuitItem } from '../view/ForgeCarveSuitItem.ts';

/** All suits that a piece can become part of by its carvings. */
export class ForgeCarveSuitDialog extends ForgeCarveSuitDialogUI {
  private suits!: XListView;

  protected override initUI(): void {
    this.descTxt.innerHTML = `【所有套装效果可以${ColorUtil.GetColorHtml('叠加生效', ColorUtil.FONT_RED)}】`;
    this.suits = rowsByText(this, this.listBox, ForgeCarveSuitItem);
  }

  override onOpen({ typeId, hero_id }: GoodsVO): void {
    const { instance: smithy } = ForgeDataCenter;
    // The hero's worn pieces go in before the levels, so a row that is drawn as soon as the array
    // arrives already has them to count.
    this.suits.parameter = { worn: smithy.GetEquips(hero_id) };
    this.suits.array = numbersFrom(1, smithy.getEquipMaxForgeLevel(ForgeDataCenter.TYPE_CARVE, typeId));
  }
}
