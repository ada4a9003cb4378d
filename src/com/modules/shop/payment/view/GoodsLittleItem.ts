import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsLittleItemUI } from '#res/payment/GoodsLittleItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A small item cell, for strips of gifts. */
export class GoodsLittleItem extends GoodsLittleItemUI {
  UpdateItem({ data }: UIListItemData<GoodsVO>): void {
    this.item.SetGoodsVoData(data);
  }
}
