import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import type { RankVO } from '#modules/people/rank/RankVO';
import { UITab } from '#ui/tabs/UITab';
import { HeroActPassDailyMissionView } from '../view/HeroActPassDailyMissionView.ts';
import { HeroActPassRankRewardView } from '../view/HeroActPassRankRewardView.ts';

/** What the damage of a day brings, and what the places of the ranking do. */
export class HeroActPassRewardDialog extends RankTabsDialog {
  override onOpen({ rankVO }: { rankVO: RankVO }): void {
    this.topIns.title = '奖 励';
    this.showTabs([
      UITab.GetItemData(1, '每日奖励', rankVO, HeroActPassDailyMissionView),
      UITab.GetItemData(2, '排行奖励', rankVO, HeroActPassRankRewardView),
    ]);
  }
}
