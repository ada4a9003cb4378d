/*
 * Shows one item with its name in the colour of its quality, and requests it by an event when the
 * button is clicked.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GmShopItemUI } from '#res/cmd/GmShopItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An item that can be had for the asking. */
export class GmShopItem extends GmShopItemUI {
  private goods!: GoodsVO;

  protected override addClick(): void {
    // The goods are read at the click, so a row given new data requests the new item.
    this.addOnClick(this, this.btn, () => this.dispatchEvent(ModuleCommand.REQUEST_GM_SHOP_BUY, this.goods));
  }

  UpdateItem({ data }: UIListItemData<GoodsVO>): void {
    this.goods = data;
    this.goodItem.SetData(data);
    this.txtName.text = data.name;
    this.txtName.color = ColorUtil.GetQualityToColor(data.item.color);
  }
}
