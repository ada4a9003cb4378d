/*
 * Hands the reward bands to the shared view, best places first, with the player's rank and score;
 * the spread makes a copy, so sorting leaves the cached table in its order.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PlaceRewardsView } from '#modules/people/rank/PlaceRewardsView';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';

/** The rewards for places at the end of the season. */
export class RandomPvPRewardShowView extends PlaceRewardsView {
  protected override Refresh(): void {
    const { cur_rank, cur_score } = RandomPvPDataCenter.instance.getInfoVo();
    const bands = [...ConfigManager.cfg_random_pvp_rewardCache].sort((a, b) => a.min_rank - b.min_rank);
    this.showRewards(bands, cur_rank, `我的积分：${cur_score}`);
  }
}
