/*
 * Draws a card from its type id alone. The count is read from the bag while drawing, so a change
 * shows only when the list is filled again.
 */
import { UrlConfig } from '#core/UrlConfig';
import { textColor } from '#core/util/palette';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { BrandNumItemUI } from '#res/brand/BrandNumItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A card, and how many of it the player has. */
export class BrandNumItem extends BrandNumItemUI {
  UpdateItem({ data: typeId }: UIListItemData<number>): void {
    const count = GoodsManager.instance.GetGoodsNumByTypeId(typeId);
    this.icon.skin = UrlConfig.getGoodsIconByTypeId(typeId);
    // A card that is missing keeps its place, with a gray icon and a quiet 0.
    this.icon.gray = count === 0;
    this.numTxt.text = String(count);
    this.numTxt.color = count > 0 ? textColor.good : textColor.onPaperQuiet;
  }
}
