/*
 * Draws one cell of the batch selection: a piece fills the goods item, and a null entry cleans it
 * instead.
 */
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipBatchSelectItemUI } from '#res/equip/EquipBatchSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A selected piece in the batch dialog. */
export class EquipBatchSelectItem extends EquipBatchSelectItemUI {
  UpdateItem({ data }: UIListItemData<GoodsVO | null>): void {
    if (data) this.goodsItem.SetGoodsVoData(data);
    else this.goodsItem.Clean();
  }
}
