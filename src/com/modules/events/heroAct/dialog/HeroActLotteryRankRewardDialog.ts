/*
 * Sets up two tabs and leaves the rest to RankTabsDialog. The ranking goes under its rank key and
 * gets no data, while the page of rewards is given the RankVO handed over on opening.
 */
import { RankKeys } from '#core/constants/RankKeys';
import { RankContentView } from '#modules/people/rank/RankContentView';
import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import type { RankVO } from '#modules/people/rank/RankVO';
import { UITab } from '#ui/tabs/UITab';
import { HeroActLotteryRankRewardView } from '../view/HeroActLotteryRankRewardView.ts';

/** Who draws most, and what the places bring. */
export class HeroActLotteryRankRewardDialog extends RankTabsDialog {
  override onOpen({ rankVO }: { rankVO: RankVO }): void {
    this.topIns.title = '奖 励';
    this.showTabs([
      UITab.GetItemData(RankKeys.RANK_KEY_HERO_ACT_LOTTERY, '排行', null, RankContentView),
      UITab.GetItemData(0, '排行奖励', rankVO, HeroActLotteryRankRewardView),
    ]);
  }
}
