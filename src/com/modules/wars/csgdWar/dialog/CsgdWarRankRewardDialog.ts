import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import { UITab } from '#ui/tabs/UITab';
import { WarState } from '../../wars/WarState.ts';
import { CsgdWarRankRewardShowView } from '../view/CsgdWarRankRewardShowView.ts';

/** What the places of a war bring. */
export class CsgdWarRankRewardDialog extends RankTabsDialog {
  override onOpen(warType: number): void {
    const { RANK_KEY_WAR_SOLE, RANK_KEY_WAR_FAMILY, showName, isCampaign } = WarState.of(warType).type;
    // In a campaign the player's legion fights alone: nothing is said of other legions.
    const [daily, atEnd] = isCampaign
      ? ['按照排行每天结算时发放奖励', '军团试炼结束时，按照排名发放奖励']
      : ['按照排行全军团每人每天结算时发放奖励', `${showName}结束时，按照排名全军团每人发放奖励`];
    const tabOf = (key: number, name: string, info: string) =>
      UITab.GetItemData(key, name, { key, info }, CsgdWarRankRewardShowView);
    this.topIns.setTitle('奖励预览');
    this.showTabs([tabOf(RANK_KEY_WAR_SOLE, '个人奖励', daily), tabOf(RANK_KEY_WAR_FAMILY, '军团奖励', atEnd)]);
  }
}
