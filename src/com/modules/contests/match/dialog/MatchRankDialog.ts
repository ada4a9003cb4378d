import { RankKeys } from '#core/constants/RankKeys';
import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import { UITab } from '#ui/tabs/UITab';
import { MatchDataCenter } from '../MatchDataCenter.ts';
import { MatchRankView } from '../view/MatchRankView.ts';
import { MatchRewardView } from '../view/MatchRewardView.ts';

/** The ranking of the match, and what its places bring. */
export class MatchRankDialog extends RankTabsDialog {
  override onOpen(): void {
    // The player's own wins and score, as new as the list.
    MatchDataCenter.instance.m_arena_match_simple_info_tos();
    this.showTabs([
      UITab.GetItemData(RankKeys.RANK_KEY_MATCH, '排行榜', null, MatchRankView),
      UITab.GetItemData(0, '奖 励', null, MatchRewardView),
    ]);
  }
}
