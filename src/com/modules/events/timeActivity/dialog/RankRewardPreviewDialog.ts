import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { OtherRankRewardItem } from '#modules/people/rank/OtherRankRewardItem';
import { rewardsOfPlace } from '#modules/people/rank/raceRewards';
import { RankRewardPreviewDialogUI } from '#res/timeActivity/RankRewardPreviewDialogUI';
import { UIList } from '#ui/UIList';

declare module '#core/EventData' {
  interface EventData {
    OPEN_TIME_ACT_RANK_REWARD_DIALOG: RankedPlace;
  }
}

/** A race by its sub type, or a ranking list by its key, and the player's place, 0 without one. */
interface RankedPlace {
  readonly subType: number;
  readonly rank: number;
}

const cellScale = 0.8;

/** What the places of a ranking bring, and what the player's own does. */
export class RankRewardPreviewDialog extends RankRewardPreviewDialogUI {
  private bands!: UIList<OtherRankRewardItem>;
  private own!: UIGoodsListViewH<GoodsItem>;

  protected override initData(): void {
    this.resName = UrlConfig.TIME_ACTIVITY;
  }

  protected override initUI(): void {
    this.bands = UIList.SetUIList(this, this.list, OtherRankRewardItem);
    this.bands.SetRepeat(1, 0);
    this.bands.SetSpace(0, 8);
    this.own = UIGoodsListViewH.setListView(this, this.myGoodsList, 'left', GoodsItem, cellScale);
  }

  override onOpen({ subType, rank }: RankedPlace): void {
    const race = ConfigManager.cfg_rank_activity_rewardsCache.get(subType);
    const ranking = ConfigManager.cfg_rank_rewardsCache.get(subType) ?? [];
    const own = ranking.findLast(({ min_rank, max_rank }) => min_rank <= rank && rank <= max_rank);
    this.bands.array = race ?? ranking;
    this.myRank.text = rank > 0 ? String(rank) : '未上榜';
    this.own.array = race ? rewardsOfPlace(race, rank).map(({ vo }) => vo) : own ? GoodsVO.parseRewards(own) : [];
  }
}
