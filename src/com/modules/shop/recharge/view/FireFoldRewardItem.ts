import { type GoodsCellLook, GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIListItemData } from '#ui/lists/UIListItemData';

interface Highlight extends GoodsCellLook {
  readonly isLit?: boolean;
}

/** A reward; the best ones of a pack shine. */
export class FireFoldRewardItem extends GoodsItem {
  override UpdateItem(item: UIListItemData<GoodsVO | null, Highlight | null>, isSelect = false): void {
    super.UpdateItem(item, isSelect);
    this.ShowItemEffect(item.parameter?.isLit ? 'item_5' : '');
  }
}

/** The rewards of a row whose `show_high` says which of them shine: `0|1` is the second. */
export function litRewards(row: { readonly show_high: string }, first = 0): UIListItemData<GoodsVO, Highlight>[] {
  const lit = row.show_high.split('|');
  return GoodsVO.parseRewards(row)
    .slice(first)
    .map((vo, index) => new UIListItemData(index, vo, { isLit: lit[index] === '1' }));
}
