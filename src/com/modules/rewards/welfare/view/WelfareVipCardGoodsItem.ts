import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfwareVipCardGoodsItemUI } from '#res/welfare/WelfwareVipCardGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const captions = ['立即获得', '每日获得', '总计获得'];

/** A reward of a month card: the one at once, the daily one, or the sum. */
export class WelfareVipCardGoodsItem extends WelfwareVipCardGoodsItemUI {
  UpdateItem({ index, data }: UIListItemData<GoodsVO>): void {
    this.item.SetGoodsVoData(data);
    this.captionTxt.text = captions[index] ?? '';
  }
}
