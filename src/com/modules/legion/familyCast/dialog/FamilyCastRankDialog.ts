import { RankKeys } from '#core/constants/RankKeys';
import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import { UITab } from '#ui/tabs/UITab';
import { MemberCastRankView } from '../view/MemberCastRankView.ts';
import { StatueRankView } from '../view/StatueRankView.ts';

/** Two rankings: of the members by their work for the statue, and of the legions by their statues. */
export class FamilyCastRankDialog extends RankTabsDialog {
  override onOpen(): void {
    this.showTabs([
      UITab.GetItemData(RankKeys.RANK_KEY_FAMILY_MEMBER_CAST, '个人铸像', null, MemberCastRankView),
      UITab.GetItemData(RankKeys.RANK_KEY_FAMILY_CAST, '铸像品质', null, StatueRankView),
    ]);
  }
}
