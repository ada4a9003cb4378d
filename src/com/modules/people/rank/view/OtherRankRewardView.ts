import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { PlaceRewardsView } from '../PlaceRewardsView.ts';
import { RankDataCenter } from '../RankDataCenter.ts';

/** What the week in the trial tower brings. */
export class OtherRankRewardView extends PlaceRewardsView {
  override onOpen(): void {
    const { instance: ranks } = RankDataCenter;
    const bands = ConfigManager.cfg_rank_rewardsCache.get(RankKeys.RANK_KEY_CLIMB_TOWER) ?? [];
    const stars = ranks.replaceMyData(RankKeys.RANK_KEY_CLIMB_TOWER) ?? 0;
    this.showRewards(bands, ranks.climbTowerRank, `本周星数：${stars}`);
  }
}
