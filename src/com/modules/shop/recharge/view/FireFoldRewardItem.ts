import { type GoodsCellLook, GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIListItemData } from '#ui/lists/UIListItemData';

interface Highlight extends GoodsCellLook {
  readonly isLit?: boolean;
}

/** An item of a pack, with a light effect around the best ones. */
export class FireFoldRewardItem extends GoodsItem {
  override UpdateItem(item: UIListItemData<GoodsVO | null, Highlight | null>, isSelect = false): void {
    super.UpdateItem(item, isSelect);
    this.ShowItemEffect(item.parameter?.isLit ? 'item_5' : '');
  }
}

/** The items of a row. Its `show_high` says which of them are lit: `0|1` means the second one. */
export function litRewards(row: { readonly show_high: string }, first = 0): UIListItemData<GoodsVO, Highlight>[] {
  const lit = row.show_high.split('|');
  return GoodsVO.parseRewards(row)
    .slice(first)
    .map((vo, index) => new UIListItemData(index, vo, { isLit: lit[index] === '1' }));
}
