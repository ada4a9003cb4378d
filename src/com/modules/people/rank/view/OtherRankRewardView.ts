/*
 * Shows the reward bands of the weekly tower list together with the player's place and stars.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { PlaceRewardsView } from '../PlaceRewardsView.ts';
import { RankDataCenter } from '../RankDataCenter.ts';

const { RANK_KEY_CLIMB_TOWER: key } = RankKeys;

/** What the week in the trial tower brings. */
export class OtherRankRewardView extends PlaceRewardsView {
  protected override Refresh(): void {
    const { instance: ranks } = RankDataCenter;
    const bands = ConfigManager.cfg_rank_rewardsCache.get(key) ?? [];
    const { self_ranking = 0, self_progress = 0 } = ranks.getRankVoByID(key) ?? {};
    // The live value wins; if it is missing or 0, the progress sent with the list stands in.
    this.showRewards(bands, self_ranking, `本周星数：${ranks.replaceMyData(key) || self_progress}`);
  }
}
