import { UrlConfig } from '#core/UrlConfig';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { LimitPuzzleGoodsItemUI } from '#res/puzzle/LimitPuzzleGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** What lights the pieces of a column, and how much of it the player has. */
export class LimitPuzzleGoodsItem extends LimitPuzzleGoodsItemUI {
  private item!: number;

  protected override addClick(): void {
    this.addOnClick(this, this, () => TipsUtil.ShowPathTypeIdToTips(this.item));
  }

  UpdateItem({ data: item }: UIListItemData<number>): void {
    this.item = item;
    this.icon.skin = UrlConfig.getGoodsIconByTypeId(item);
    this.goodsNum.text = `x${GoodsManager.instance.GetGoodsNumByTypeId(item)}`;
  }
}
