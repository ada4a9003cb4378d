/*
 * Shows two tabs, one with the ranking under the activity's rank key and one with the rewards for
 * the places. The reward tab is tied to no ranking, so it passes 0 where the first one passes its
 * key.
 */
import { RankKeys } from '#core/constants/RankKeys';
import { RankContentView } from '#modules/people/rank/RankContentView';
import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import { UITab } from '#ui/tabs/UITab';
import { FamilyActivityRankRewardView } from '../view/FamilyActivityRankRewardView.ts';

/** The members by what they have gathered, and what their places bring. */
export class FamilyActivityRankDialog extends RankTabsDialog {
  override onOpen(): void {
    this.showTabs([
      UITab.GetItemData(RankKeys.RANK_KEY_FAMILY_ACTIVITY, '排行榜', null, RankContentView),
      UITab.GetItemData(0, '奖 励', null, FamilyActivityRankRewardView),
    ]);
  }
}
