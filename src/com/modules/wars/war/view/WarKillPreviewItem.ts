/*
 * Fills one row of the rewards for kills in a war: the kill count and either its goods or, while
 * the player's level is below level_limit, a line naming the level needed.
 */
import type { cfg_war_kill_achievement } from '#core/config/tables/war';
import { roleState } from '#core/roleState';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { WarKillPreviewItemUI } from '#res/war/WarKillPreviewItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export class WarKillPreviewItem extends WarKillPreviewItemUI {
  private goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsList);
  }

  UpdateItem({ data: row }: UIListItemData<cfg_war_kill_achievement>): void {
    const isOpen = roleState.myLevel >= row.level_limit;
    this.countTxt.text = String(row.kill_num);
    this.openTxt.text = isOpen ? '' : `达到${row.level_limit}级方可开启`;
    // The empty array takes away goods from an earlier call, so a locked row shows none.
    this.goods.array = isOpen ? GoodsVO.parseRewards(row) : [];
  }
}
