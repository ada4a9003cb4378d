/*
 * Shows one level of the reward preview: a title and a horizontal list of its goods. The dialog's
 * list hands each row the config entries of its level through UpdateItem.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { LimitTimeBlessingRewardItemUI } from '#res/blessing/LimitTimeBlessingRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** All gifts of a level. */
export class LimitTimeBlessingRewardItem extends LimitTimeBlessingRewardItemUI {
  private goods!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.85);
    this.goods.SetSpace(8);
  }

  UpdateItem({ data: gifts }: UIListItemData<readonly ConfigManager.cfg_time_activity_blessing_reward[]>): void {
    this.txtTitle.text = gifts[0]?.desc ?? '';
    // Each entry adds its first parsed reward at most. Slicing instead of indexing lets an entry
    // without rewards add nothing, where an index would put undefined into the list.
    this.goods.array = gifts.flatMap((gift) => GoodsVO.parseRewards(gift).slice(0, 1));
  }
}
