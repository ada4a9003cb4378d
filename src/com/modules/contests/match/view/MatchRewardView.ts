/*
 * Hands the ranking's reward bands to the general rewards view, sorted by min_rank, with the
 * player's own place and score. Sorting makes a copy, so the shared config cache keeps its order.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { PlaceRewardsView } from '#modules/people/rank/PlaceRewardsView';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { MatchDataCenter } from '../MatchDataCenter.ts';

export class MatchRewardView extends PlaceRewardsView {
  protected override Refresh(): void {
    const bands = ConfigManager.cfg_rank_rewardsCache.get(RankKeys.RANK_KEY_MATCH) ?? [];
    this.showRewards(
      bands.toSorted((a, b) => a.min_rank - b.min_rank),
      RankDataCenter.instance.ownPlaceIn(RankKeys.RANK_KEY_MATCH),
      `我的积分：${MatchDataCenter.instance.info?.score ?? 0}`,
    );
  }
}
