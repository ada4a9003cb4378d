/*
 * Fills the view of place rewards with the rows of the quiz ranking, the player's own place and
 * his total time. The base class does the showing; this one supplies the data and the type of the
 * entries.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { DateUtil } from '#core/util/DateUtil';
import { PlaceRewardsView } from '#modules/people/rank/PlaceRewardsView';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { ExamActDataCenter } from '../ExamActDataCenter.ts';
import { ExamActRankRewardsItem } from './ExamActRankRewardsItem.ts';

const key = RankKeys.RANK_KEY_EXAM_ACT;

/** What the places of the quiz bring. */
export class ExamActRankRewardsView extends PlaceRewardsView {
  protected override get bandType() {
    return ExamActRankRewardsItem;
  }

  protected override Refresh(): void {
    // Before a list has come, the time is taken as 0.
    const { sum_time = 0 } = ExamActDataCenter.instance.m_activity_exam_list_toc ?? {};
    const place = RankDataCenter.instance.ownPlaceIn(key);
    this.showRewards(
      ConfigManager.cfg_rank_rewardsCache.get(key) ?? [],
      place,
      `答题用时：${DateUtil.GetMS(sum_time)}`,
    );
  }
}
