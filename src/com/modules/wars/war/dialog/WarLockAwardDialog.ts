/*
 * Lists the rewards that are handed over on opening; it asks the server for nothing and works out
 * nothing about the box itself.
 */
import type { p_item } from '#core/net/sharedRecords';
import { GoodsListNameItem } from '#modules/items/goods/GoodsListNameItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { WarLockAwardDialogUI } from '#res/war/WarLockAwardDialogUI';

/** Shows the content of a box. */
export class WarLockAwardDialog extends WarLockAwardDialogUI {
  override isLookup = true;
  private goods!: UIGoodsListViewH<GoodsListNameItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.list, 'center', GoodsListNameItem);
    this.goods.SetSpace(16, 40);
  }

  /**
   * The array is replaced at each opening, so the goods of an earlier box don't linger.
   */
  override onOpen({ rewards }: { readonly rewards: readonly p_item[] }): void {
    this.goods.array = GoodsVO.GetPItemToVos(rewards);
  }
}
