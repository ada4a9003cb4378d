/*
 * Shows the goods for one range of places in the ranking. It shares its layout with the gifts for
 * right answers, but there is nothing to take here, so the button is hidden and a fixed text says
 * that the rewards come by mail after the activity.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { screenRow } from '#modules/people/rank/PlaceRewardsView';
import { ExamActRewardsItemUI } from '#res/examAct/ExamActRewardsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** What a place of the quiz brings, or several places alike. */
export class ExamActRankRewardsItem extends ExamActRewardsItemUI {
  private items!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.width = screenRow;
    this.items = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.85);
    this.btnFetch.visible = false;
    this.lbRewards.text = '活动结束后邮件发放';
  }

  UpdateItem({ data: row }: UIListItemData<ConfigManager.cfg_rank_rewards>): void {
    const { min_rank, max_rank } = row;
    // A range of one place shows a single number: 1 and 1 give 第1名, while 4 and 10 give 第4~10名.
    this.txtTitle.text = `排行第${min_rank === max_rank ? min_rank : `${min_rank}~${max_rank}`}名可获得`;
    this.items.array = GoodsVO.parseRewards(row);
  }
}
