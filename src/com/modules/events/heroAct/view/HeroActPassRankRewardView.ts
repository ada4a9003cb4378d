/*
 * Lists the rewards for the places by damage, with the player's own place and his highest damage.
 * Refresh reads the place from the ranking that onParameter stores, so that has to come first. The
 * bands are chosen by the activity's current rewards_id.
 */
import { RankKeys } from '#core/constants/RankKeys';
import { StringUtil } from '#core/util/StringUtil';
import { PlaceRewardsView } from '#modules/people/rank/PlaceRewardsView';
import type { RankVO } from '#modules/people/rank/RankVO';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';

/** What the places by damage bring. */
export class HeroActPassRankRewardView extends PlaceRewardsView {
  private rankVO!: RankVO;

  onParameter(rankVO: RankVO): void {
    this.rankVO = rankVO;
  }

  protected override Refresh(): void {
    const { rewards_id, max_hurt } = HeroActDataCenter.instance.heroActPassVO;
    const bands = HeroActDataCenter.instance.getCfgRankRewardList(RankKeys.RANK_KEY_HERO_ACT_HURT, rewards_id);
    this.showRewards(bands, this.rankVO.self_ranking, `最高伤害：${StringUtil.numberToString(max_hurt)}`);
  }
}
