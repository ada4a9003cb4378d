import type { UIListItemData } from '#ui/lists/UIListItemData';
import { type GoodsCellLook, GoodsItem } from '../../goods/GoodsItem.ts';
import type { GoodsVO } from '../../goods/GoodsVO.ts';
import { GoodsManager } from '../GoodsManager.ts';

/** An item in the bag: with its real count, its levels, and a red point when it can be opened or composed. */
export class GoodsBigItem extends GoodsItem {
  protected override initData(): void {
    super.initData();
    this.isShowBtn = this.isShowForgeBtn = this.isShowEquipInfo = true;
  }

  override UpdateItem(item: UIListItemData<GoodsVO | null, GoodsCellLook | null>, isSelect: boolean): void {
    super.UpdateItem(item, isSelect);
    const { data: vo } = item;
    this.SetRedPoint(this, vo !== null && GoodsManager.instance.isRed(vo), 81, -6);
    if (vo) this.SetGoodsNum(vo.num);
  }
}
