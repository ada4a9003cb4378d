import { GoodsLittleItemUI } from '#res/payment/GoodsLittleItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { GoodsVO } from '../../goods/GoodsVO.ts';

/** A small item cell, for strips of gifts. */
export class GoodsLittleItem extends GoodsLittleItemUI {
  UpdateItem({ data }: UIListItemData<GoodsVO>): void {
    this.item.SetGoodsVoData(data);
  }
}
