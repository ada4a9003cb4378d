/*
 * Lists the candidates of the legion and appoints the one who is tapped. Of the office handed to
 * onOpen only the id is kept, and it goes into the message together with the role id of the
 * member. The dialog closes as soon as that message is sent, without waiting for the answer.
 */
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import type { FamilyMemberItemVO } from '#modules/legion/family/FamilyMemberItemVO';
import { WarRenMianDialogUI } from '#res/war/WarRenMianDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import type { FamilyPalaceMoneyTitleVO } from '../FamilyPalaceMoneyTitleVO.ts';
import { FamilyPalaceRenMianItem } from '../view/FamilyPalaceRenMianItem.ts';

/** The emperor chooses a member of his legion for an office. */
export class FamilyPalaceRenMianDialog extends WarRenMianDialogUI {
  private members!: UIList<FamilyPalaceRenMianItem>;
  private careerId!: number;

  protected override initUI(): void {
    this.members = UIList.SetUIList(this, this.list, FamilyPalaceRenMianItem, this.appoint, false);
    this.members.SetSpace(0, 6);
    this.emptyTips.UpdateInfo('暂无可任命的成员');
  }

  override onOpen({ career_id }: FamilyPalaceMoneyTitleVO): void {
    this.careerId = career_id;
    // Asks for the members anew, while the Refresh below already draws the candidates known so
    // far.
    FamilyDataCenter.instance.m_family_members_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    this.members.array = FamilyDataCenter.instance.candidates;
    // Must follow the assignment above, as the length is that of the list just filled.
    this.emptyTips.visible = this.members.length === 0;
  }

  private appoint({ data }: UIListItemData<FamilyMemberItemVO>): void {
    const { instance: palace, TYPE_APPOINT } = FamilyPalaceDataCenter;
    palace.m_king_family_operate_tos(TYPE_APPOINT, this.careerId, data.role_id);
    this.close();
  }
}
