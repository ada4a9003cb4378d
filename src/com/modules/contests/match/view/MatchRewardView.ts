import { ConfigManager } from '#core/config/ConfigManager';
import { PlaceRewardsView } from '#modules/people/rank/PlaceRewardsView';
import { RankVO } from '#modules/people/rank/RankVO';
import { MatchDataCenter } from '../MatchDataCenter.ts';

export class MatchRewardView extends PlaceRewardsView {
  override onOpen(): void {
    const { rank = 0, score = 0 } = MatchDataCenter.instance.info ?? {};
    const bands = ConfigManager.cfg_rank_rewardsCache.get(RankVO.RANK_KEY_MATCH) ?? [];
    this.showRewards(
      bands.toSorted((a, b) => a.min_rank - b.min_rank),
      rank,
      `我的积分：${score}`,
    );
  }
}
