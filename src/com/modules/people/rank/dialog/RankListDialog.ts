/*
 * Opens either the tabs of the trial tower or one page that fills the dialog, depending on the key
 * it is opened with.
 */
import { RankKeys } from '#core/constants/RankKeys';
import { UITab } from '#ui/tabs/UITab';
import { RankContentView } from '../RankContentView.ts';
import { RankTabsDialog } from '../RankTabsDialog.ts';
import { OtherRankRewardView } from '../view/OtherRankRewardView.ts';
import { RankTeamView } from '../view/RankTeamView.ts';

const { RANK_KEY_CROSS_TEAM, RANK_KEY_CLIMB_TOWER, RANK_KEY_CLIMB_TOWER_HISTORY } = RankKeys;

/** A single ranking list. The trial tower has two, and rewards for that of the week. */
export class RankListDialog extends RankTabsDialog {
  override onOpen(key: number): void {
    if (RankKeys.isClimbTower(key)) {
      // The key only decides that the tabs appear: the first one is chosen, whichever tower list
      // was asked for. The rewards have no list key, so their id is 0.
      this.showTabs([
        UITab.GetItemData(RANK_KEY_CLIMB_TOWER, '周排行', null, RankContentView),
        UITab.GetItemData(0, '周奖励', null, OtherRankRewardView),
        UITab.GetItemData(RANK_KEY_CLIMB_TOWER_HISTORY, '历史排行', null, RankContentView),
      ]);
      return;
    }
    const page = key === RANK_KEY_CROSS_TEAM ? new RankTeamView() : new RankContentView();
    this.boxContent.addChild(page);
    page.showList(key);
  }
}
