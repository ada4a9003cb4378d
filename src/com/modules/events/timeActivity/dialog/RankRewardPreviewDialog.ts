/*
 * Fills one list with the reward bands of a ranking and another with the goods that the player's
 * own place earns. The lists are built once in initUI, and onOpen refills them from the config
 * tables of the sub type it is given, so they have to exist by then. Where a race table is found
 * it feeds both lists, otherwise the plain ranking table does.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { OtherRankRewardItem } from '#modules/people/rank/OtherRankRewardItem';
import { RaceReward } from '#modules/people/rank/RaceReward';
import { type PlaceReward, RewardKind, rewardsOfPlace } from '#modules/people/rank/raceRewards';
import { RankRewardPreviewDialogUI } from '#res/timeActivity/RankRewardPreviewDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { RankedPlace } from '../timeActivityEvents.ts';

const cellScale = 0.8;

/** What the places of a ranking bring, and what the player's own does. */
export class RankRewardPreviewDialog extends RankRewardPreviewDialogUI {
  private bands!: UIList<OtherRankRewardItem>;
  private own!: UIGoodsListViewH<RaceReward>;

  protected override initData(): void {
    this.resName = UrlConfig.RANK_RES;
  }

  protected override initUI(): void {
    this.bands = UIList.SetUIList(this, this.list, OtherRankRewardItem);
    this.bands.SetSpace(0, 8);
    this.own = UIGoodsListViewH.setListView(this, this.myGoodsList, 'left', RaceReward, cellScale);
    this.own.isBoxRight = true;
  }

  override onOpen({ subType, rank }: RankedPlace): void {
    const race = ConfigManager.cfg_rank_activity_rewardsCache.get(subType);
    const ranking = ConfigManager.cfg_rank_rewardsCache.get(subType) ?? [];
    this.bands.array = race ?? ranking;
    // Zero or less means that the player has no place, so words stand there instead of a number.
    this.myRank.text = rank > 0 ? String(rank) : '未上榜';
    this.own.array = race ? rewardsOfPlace(race, rank) : rewardsOfRank(ranking, rank);
  }
}

function rewardsOfRank(ranking: readonly ConfigManager.cfg_rank_rewards[], rank: number): PlaceReward[] {
  // Both ends of a band belong to it, and where bands overlap the last one counts: with 1–10 and
  // 5–20, rank 7 gets the second. A rank outside the bands, such as 0 below a first band from 1,
  // brings an empty list.
  const band = ranking.findLast(({ min_rank, max_rank }) => min_rank <= rank && rank <= max_rank);
  return band ? GoodsVO.parseRewards(band).map((vo) => ({ vo, kind: RewardKind.Everybody })) : [];
}
