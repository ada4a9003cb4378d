import { UrlConfig } from '#core/UrlConfig';
import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import { FamilyRankView } from '../view/FamilyRankView.ts';

/** The legions by their power. A member may go straight to another one. */
export class FamilyRankDialog extends RankTabsDialog {
  protected override initData(): void {
    super.initData();
    this.resName = [UrlConfig.FAMILY_RES, UrlConfig.RANK_RES].flat();
  }

  override onOpen(key: number): void {
    FamilyDataCenter.instance.m_family_list_tos();
    this.boxContent.addChild(new FamilyRankView()).showList(key);
  }
}
