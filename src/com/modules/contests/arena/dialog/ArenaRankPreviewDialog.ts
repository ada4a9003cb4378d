import { ConfigManager } from '#core/config/ConfigManager';
import type { Box } from '#engine/ui/Box';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { OtherRankRewardItem } from '#modules/people/rank/OtherRankRewardItem';
import { ArenaRankPreviewDialogUI } from '#res/arena/ArenaRankPreviewDialogUI';
import { UIList } from '#ui/UIList';
import { GoodsItem } from '#widgets/GoodsItem';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';

const goodsScale = 0.7;

/** What each rank brings every day, with the player's own rank and the next one to reach. */
export class ArenaRankPreviewDialog extends ArenaRankPreviewDialogUI {
  protected override initUI(): void {
    const bands = UIList.SetUIList(this, this.list, OtherRankRewardItem);
    bands.SetRepeat(1, 6);
    bands.SetSpace(0, 8);
    bands.SetItemOffset(2, 2);
    bands.array = ConfigManager.getArenaRankType(ArenaDataCenter.RANK_TYPE_EVERYDAY);
  }

  override onOpen(): void {
    const { instance: arena, RANK_TYPE_EVERYDAY: daily } = ArenaDataCenter;
    this.labMyRank.text = `我的排名：${arena.rank > 0 ? arena.rank : '未上榜'}`;
    this.showRewards(this.boxReward1, arena.myArenaCfg(daily));
    const target = arena.getTargetCfg(daily);
    this.labtargetRank.text = target ? `目标排名：${target.end_rank}` : '';
    this.labReward2.text = target ? '排名奖励：' : '';
    this.showRewards(this.boxReward2, target);
  }

  private showRewards(box: Box, row: object | undefined): void {
    const goods = UIGoodsListViewH.setListView(this, box, 'left', GoodsItem, goodsScale);
    goods.array = row ? GoodsVO.parseRewards(row) : [];
  }
}
