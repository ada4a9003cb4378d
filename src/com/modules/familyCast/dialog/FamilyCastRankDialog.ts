import { UITab } from '#ui/UITab';
import { RankContentView } from '../../rank/RankContentView.ts';
import { RankTabsDialog } from '../../rank/RankTabsDialog.ts';
import { RankVO } from '../../rank/RankVO.ts';
import { MemberCastRankView } from '../view/MemberCastRankView.ts';

/** Who has done most for the statue, and which legion has the best one. */
export class FamilyCastRankDialog extends RankTabsDialog {
  override onOpen(): void {
    this.showTabs([
      UITab.GetItemData(RankVO.RANK_KEY_FAMILY_MEMBER_CAST, '个人铸像', null, MemberCastRankView),
      UITab.GetItemData(RankVO.RANK_KEY_FAMILY_CAST, '铸像品质', null, RankContentView),
    ]);
  }
}
