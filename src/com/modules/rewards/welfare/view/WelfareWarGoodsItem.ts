import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfareWarGoodsItemUI } from '#res/welfare/WelfareWarGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A reward of a war order, which may be fetched already, or wait for the deluxe edition. */
export class WelfareWarGoodsItem extends WelfareWarGoodsItemUI {
  set seenScale(scale: number) {
    this.good.seenScale = scale;
  }

  UpdateItem({ data, parameter }: UIListItemData<GoodsVO, { isFetched: boolean; isLocked: boolean }>): void {
    const { isFetched, isLocked } = parameter!;
    this.good.SetGoodsVoData(data);
    // What the deluxe edition would bring stays in sight.
    this.imgMask.visible = isFetched;
    this.imgEnd.visible = isFetched;
    this.imgLock.visible = isLocked;
  }
}
