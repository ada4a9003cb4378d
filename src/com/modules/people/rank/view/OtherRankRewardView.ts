import { ConfigManager } from '#core/config/ConfigManager';
import { TrialDataCenter } from '#modules/adventures/trial/TrialDataCenter';
import { PlaceRewardsView } from '../PlaceRewardsView.ts';
import { RankDataCenter } from '../RankDataCenter.ts';
import { RankVO } from '../RankVO.ts';

/** What the week in the trial tower brings. */
export class OtherRankRewardView extends PlaceRewardsView {
  override onOpen(): void {
    const bands = ConfigManager.cfg_rank_rewardsCache.get(RankVO.RANK_KEY_CLIMB_TOWER) ?? [];
    const stars = TrialDataCenter.instance.info?.week_star ?? 0;
    this.showRewards(bands, RankDataCenter.instance.climbTowerRank, `本周星数：${stars}`);
  }
}
