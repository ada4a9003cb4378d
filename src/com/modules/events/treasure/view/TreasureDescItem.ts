/*
 * Draws one row of the list of odds: `initUI` adds the goods cell that `UpdateItem` then fills.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsListNameItem } from '#modules/items/goods/GoodsListNameItem';
import { TreasureDescItemUI } from '#res/treasure/TreasureDescItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** What a hunt can give, and how often. */
export class TreasureDescItem extends TreasureDescItemUI {
  private goods!: GoodsListNameItem;

  protected override initUI(): void {
    this.goods = this.goodsBox.addChild(new GoodsListNameItem());
  }

  UpdateItem({ data: { item_id, chance } }: UIListItemData<ConfigManager.cfg_treasure_desc>): void {
    this.goods.SetItemData(item_id);
    // The chance is given in hundredths of a percent: 250 becomes 2.5%, 400 becomes 4%.
    this.valTxt.text = `${chance / 100}%`;
  }
}
