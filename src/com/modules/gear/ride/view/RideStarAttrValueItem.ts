/*
 * Draws an attribute line whose look depends on the list's parameter: a risen value takes the gain
 * colour, whatever colour was passed, and shows the extra image.
 */
import { textColor } from '#core/util/palette';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { RideStarAttrItemUI } from '#res/ride/RideStarAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const gainColor = '#18d627';

/** An attribute with its value, which may have risen. */
export class RideStarAttrValueItem extends RideStarAttrItemUI {
  UpdateItem({
    data,
    parameter,
  }: UIListItemData<FightAttrVO, { readonly isShowUp?: boolean; readonly color?: string } | null>): void {
    // A null parameter counts as not risen, in the palette's default colour.
    const { isShowUp = false, color = textColor.onNight } = parameter ?? {};
    this.attrValueTxt.text = data.line;
    this.attrValueTxt.color = isShowUp ? gainColor : color;
    this.upImg.visible = isShowUp;
  }
}
