import { GoodsItem } from './GoodsItem.ts';
import type { GoodsVO } from './GoodsVO.ts';

/** An item cell with the item's name below. Lists leave room for it: `SetSpace(24, 56)`. */
export class GoodsListNameItem extends GoodsItem {
  override SetGoodsVoData(vo: GoodsVO): void {
    super.SetGoodsVoData(vo);
    if (this.goodsVo) this.setGoodsName(vo.name);
  }
}
