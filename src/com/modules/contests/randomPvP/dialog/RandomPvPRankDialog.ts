import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import { UITab } from '#ui/tabs/UITab';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPRankView } from '../view/RandomPvPRankView.ts';

/** The ranking lists of the season, for the player's server and for its zone. */
export class RandomPvPRankDialog extends RankTabsDialog {
  override onOpen(): void {
    const { SCOPE_SERVER, SCOPE_ZONE } = RandomPvPDataCenter;
    this.showTabs([
      UITab.GetItemData(SCOPE_SERVER, '本服', null, RandomPvPRankView),
      UITab.GetItemData(SCOPE_ZONE, '战区', null, RandomPvPRankView),
    ]);
  }
}
