import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfareWarGoodsItemUI } from '#res/welfare/WelfareWarGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A reward of a war order. It may be taken already, or locked until the player buys the deluxe edition. */
export class WelfareWarGoodsItem extends WelfareWarGoodsItemUI {
  set seenScale(scale: number) {
    this.good.seenScale = scale;
  }

  UpdateItem({ data, parameter }: UIListItemData<GoodsVO, { isFetched: boolean; isLocked: boolean }>): void {
    const { isFetched, isLocked } = parameter!;
    this.good.SetGoodsVoData(data);
    // Locked rewards aren't veiled, so that the player sees what the edition would bring.
    this.imgMask.visible = isFetched;
    this.imgEnd.visible = isFetched;
    this.imgLock.visible = isLocked;
  }
}
