import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import { RankVO } from '#modules/people/rank/RankVO';
import { UITab } from '#ui/UITab';
import { MatchRankView } from '../view/MatchRankView.ts';
import { MatchRewardView } from '../view/MatchRewardView.ts';

/** The ranking of the match, and what its places bring. */
export class MatchRankDialog extends RankTabsDialog {
  override onOpen(): void {
    this.showTabs([
      UITab.GetItemData(RankVO.RANK_KEY_MATCH, '排行榜', null, MatchRankView),
      UITab.GetItemData(0, '奖 励', null, MatchRewardView),
    ]);
  }
}
