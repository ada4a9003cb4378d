import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfareWarGoodsItemUI } from '#res/welfare/WelfareWarGoodsItemUI';
import type { UIListItemData } from '#ui/UIListItemData';

/** The cells are small, and their counts are read all the same. */
const countSize = 24;

/** A reward of a war order, which may be fetched already, or wait for the deluxe edition. */
export class WelfareWarGoodsItem extends WelfareWarGoodsItemUI {
  UpdateItem({ data, parameter }: UIListItemData<GoodsVO, { isFetched: boolean; isLocked: boolean }>): void {
    const { isFetched, isLocked } = parameter!;
    this.good.SetGoodsVoData(data);
    this.good.numTxt.fontSize = countSize;
    // What the deluxe edition would bring stays in sight.
    this.imgMask.visible = isFetched;
    this.imgEnd.visible = isFetched;
    this.imgLock.visible = isLocked;
  }
}
