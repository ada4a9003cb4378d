/*
 * Builds the list of reward bands once, in initUI, and redraws the player's own part in Refresh,
 * which onOpen calls. Both parts use the everyday rank type: the bands come from ConfigManager,
 * the player's row and the target row from ArenaDataCenter. Either row passes through rewardsOf on
 * its way into a goods list.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { OtherRankRewardItem } from '#modules/people/rank/OtherRankRewardItem';
import { ArenaRankPreviewDialogUI } from '#res/arena/ArenaRankPreviewDialogUI';
import { UIList } from '#ui/lists/UIList';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';

const goodsScale = 0.7;

/** The daily rewards for all ranks, with the player's own and those of the next better rank. */
export class ArenaRankPreviewDialog extends ArenaRankPreviewDialogUI {
  private present!: UIGoodsListViewH;
  private next!: UIGoodsListViewH;

  protected override initData(): void {
    this.resName = [UrlConfig.ARENA_RES, UrlConfig.RANK_RES];
  }

  protected override initUI(): void {
    // The first box takes the player's present reward, the second that of the target. The cast is
    // needed because map returns an array of unknown length, not a pair.
    [this.present, this.next] = [this.boxReward1, this.boxReward2].map((box) =>
      UIGoodsListViewH.setListView(this, box, 'left', GoodsItem, goodsScale),
    ) as [UIGoodsListViewH, UIGoodsListViewH];
    const bands = UIList.SetUIList(this, this.list, OtherRankRewardItem);
    bands.SetSpace(0, 8);
    bands.SetItemOffset(2, 2);
    bands.array = ConfigManager.getArenaRankType(ArenaDataCenter.RANK_TYPE_EVERYDAY);
  }

  override onOpen(): void {
    this.Refresh();
  }

  protected override Refresh(): void {
    const { instance: arena, RANK_TYPE_EVERYDAY: daily } = ArenaDataCenter;
    this.labMyRank.text = `我的排名：${arena.rank > 0 ? arena.rank : '未上榜'}`;
    this.present.array = rewardsOf(arena.myArenaCfg(daily));
    const target = arena.getTargetCfg(daily);
    // Without a target, both labels and the goods list are emptied, so that nothing from an
    // earlier Refresh remains.
    this.labtargetRank.text = target ? `目标排名：${target.end_rank}` : '';
    this.labReward2.text = target ? '排名奖励：' : '';
    this.next.array = rewardsOf(target);
  }
}

const rewardsOf = (row: object | undefined) => (row ? GoodsVO.parseRewards(row) : []);
