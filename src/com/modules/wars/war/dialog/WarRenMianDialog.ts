/*
 * Lists the candidates for one post and closes as soon as news of a set title arrives. The post's
 * `title_id` goes to the rows as their parameter, and the dialog itself sends no appointment.
 * Opening asks for the members and draws those already known.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { WarRenMianDialogUI } from '#res/war/WarRenMianDialogUI';
import { UIList } from '#ui/lists/UIList';
import { WarRenMianItem } from '../view/WarRenMianItem.ts';
import type { WarFamilyTitleVO } from '../WarFamilyTitleVO.ts';

/** The leader picks a member for a post. */
export class WarRenMianDialog extends WarRenMianDialogUI {
  private members!: UIList<WarRenMianItem>;

  protected override initUI(): void {
    this.members = UIList.SetUIList(this, this.list, WarRenMianItem);
    this.members.SetSpace(0, 6);
    this.emptyTips.UpdateInfo('暂无可任命的成员');
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_FAMILY_SET_TITLE, this, () => this.close());
  }

  override onOpen({ title_id }: WarFamilyTitleVO): void {
    this.members.parameter = title_id;
    FamilyDataCenter.instance.m_family_members_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    this.members.array = FamilyDataCenter.instance.candidates;
    // Read after the array is set, so it goes by the new list.
    this.emptyTips.visible = this.members.length === 0;
  }
}
