import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfwareVipCardGoodsItemUI } from '#res/welfare/WelfwareVipCardGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const captions = ['立即获得', '每日获得', '总计获得'];

/** What a month card brings: at once, each day, and in all. */
export class WelfareVipCardGoodsItem extends WelfwareVipCardGoodsItemUI {
  UpdateItem({ index, data }: UIListItemData<GoodsVO>): void {
    this.item.SetGoodsVoData(data);
    this.captionTxt.text = captions[index] ?? '';
  }
}
