/*
 * Shows one row of the box table as its reward and the number of such boxes.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyCastPreViewGoodsItemUI } from '#res/familyCast/FamilyCastPreViewGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** What a box may hold, and how many of them do. */
export class FamilyCastPreViewGoodsItem extends FamilyCastPreViewGoodsItemUI {
  UpdateItem({ data: box }: UIListItemData<ConfigManager.cfg_family_cast_box>): void {
    // Only the first reward is shown; if the row yields none, the icon is left alone.
    const [reward] = GoodsVO.parseRewards(box);
    if (reward) this.goodUI.SetData(reward);
    // 0 stands for no limit, while 3 reads "3份".
    this.txtName.text = box.num === 0 ? '无限份' : `${box.num}份`;
  }
}
