/*
 * Lists the rewards for the places in the race of draws, with the player's own place and score.
 * The place comes from the ranking that onParameter stores, so onParameter has to run before
 * Refresh. The bands and the score are read from the activity's shared data at each Refresh.
 */
import { RankKeys } from '#core/constants/RankKeys';
import { PlaceRewardsView } from '#modules/people/rank/PlaceRewardsView';
import type { RankVO } from '#modules/people/rank/RankVO';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';

/** What the race of the draws brings. */
export class HeroActLotteryRankRewardView extends PlaceRewardsView {
  private rankVO!: RankVO;

  onParameter(rankVO: RankVO): void {
    this.rankVO = rankVO;
  }

  protected override Refresh(): void {
    const { rewards_id, rank_score } = HeroActDataCenter.instance.lotteryVO;
    const bands = HeroActDataCenter.instance.getCfgRankRewardList(RankKeys.RANK_KEY_HERO_ACT_LOTTERY, rewards_id);
    this.showRewards(bands, this.rankVO.self_ranking, `我的积分：${rank_score}`);
  }
}
