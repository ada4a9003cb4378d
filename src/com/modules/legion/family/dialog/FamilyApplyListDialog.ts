/*
 * Lists the applicants kept by `FamilyDataCenter` and lets leaders answer them all at once.
 * Opening asks the server for the list and meanwhile draws what is already known; `Refresh` draws
 * it anew. The two buttons send 0 as the target, but only if `hasAny` still finds an applicant.
 */
import { UrlConfig } from '#core/UrlConfig';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FamilyApplyListPanelUI } from '#res/family/FamilyApplyListPanelUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import { FamilyMemberItem } from '../view/FamilyMemberItem.ts';

/** Stands for all who want to join. */
const everybody = 0;

/** The players who want to join the legion. Its leaders accept or refuse them here. */
export class FamilyApplyListDialog extends FamilyApplyListPanelUI {
  private applicants!: UIList<FamilyMemberItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.applicants = UIList.SetUIList(this, this.listBox, FamilyMemberItem);
    this.applicants.SetSpace(0, 5);
    this.applicants.areRowsRead = true;
    this.emptyTips.UpdateInfo('主公，还没有申请玩家哦！');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnReject, () => {
      if (this.hasAny()) FamilyDataCenter.instance.m_family_refuse_f_tos(everybody);
    });
    this.addOnClick(this, this.btnAgree, () => {
      if (this.hasAny()) FamilyDataCenter.instance.m_family_agree_f_tos(everybody);
    });
  }

  override onOpen(): void {
    // A player without a legion has no list to ask for. The stored one is drawn in either case.
    if (DataCenter.myFamilyId > 0) FamilyDataCenter.instance.m_family_apply_list_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const applicants = FamilyDataCenter.instance.getApplyList();
    this.applicants.array = applicants;
    // One condition drives all three: an empty list shows the hint and greys both buttons.
    this.emptyTips.visible = this.btnReject.gray = this.btnAgree.gray = applicants.length === 0;
  }

  private hasAny(): boolean {
    // Counts the stored list at the moment of the tap, not the rows on screen, so an answer to
    // nobody isn't sent.
    const { length } = FamilyDataCenter.instance.getApplyList();
    if (length === 0) TipsUtil.showTips('申请列表为空！');
    return length > 0;
  }
}
