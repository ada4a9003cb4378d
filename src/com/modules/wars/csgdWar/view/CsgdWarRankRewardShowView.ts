/*
 * Shows the rewards of one ranking by bands of places, along with the player's own place. onOpen
 * asks for the present ranking and draws at once from what is known.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PlaceRewardsView } from '#modules/people/rank/PlaceRewardsView';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { RankedPeriod } from '../warPeriod.ts';

interface Ranking {
  readonly key: number;
  readonly info: string;
}

/** What the places of one list bring. */
export class CsgdWarRankRewardShowView extends PlaceRewardsView {
  private ranking!: Ranking;

  onParameter(ranking: Ranking): void {
    this.ranking = ranking;
  }

  override onOpen(): void {
    // The player's own place comes only with the whole ranking.
    RankDataCenter.instance.m_ranking_list_tos(this.ranking.key, RankedPeriod.Present);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { key, info } = this.ranking;
    // Sorted as a copy, because sort works in place and would reorder the cached config. A key
    // without rewards gives an empty list.
    const bands = [...(ConfigManager.cfg_rank_rewardsCache.get(key) ?? [])];
    bands.sort((one, other) => one.min_rank - other.min_rank);
    this.showRewards(bands, RankDataCenter.instance.ownPlaceIn(key, RankedPeriod.Present), info);
  }
}
