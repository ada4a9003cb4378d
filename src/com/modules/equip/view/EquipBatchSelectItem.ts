/*
 * A list cell that hands its goods to goodsItem, or calls Clean on it when the entry holds null,
 * so a list may have empty places.
 */
import { EquipBatchSelectItemUI } from '#res/equip/EquipBatchSelectItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { GoodsVO } from '../../goods/GoodsVO.ts';

/** A selected piece in the batch dialog. */
export class EquipBatchSelectItem extends EquipBatchSelectItemUI {
  UpdateItem({ data }: UIListItemData<GoodsVO | null>): void {
    if (data) this.goodsItem.SetGoodsVoData(data);
    else this.goodsItem.Clean();
  }
}
