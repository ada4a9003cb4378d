/*
 * Shows the emperor's flag and name and sends the worship. The names come with the opening event
 * and are set once, while the state of the button is read from the palace data at each Refresh.
 */
import type { p_war_family_info } from '#core/net/sharedRecords';
import { FamilyWorshipDialogUI } from '#res/familypalace/FamilyWorshipDialogUI';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';

/** The player bows to the emperor, and is blessed. */
export class FamilyWorshipDialog extends FamilyWorshipDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () =>
      FamilyPalaceDataCenter.instance.m_king_family_operate_tos(FamilyPalaceDataCenter.TYPE_WORSHIP),
    );
  }

  override onOpen({ flag_name, owner_name }: Partial<p_war_family_info>): void {
    // Empty names get the same placeholders as in the palace.
    this.flagTxt.text = flag_name || '帝';
    this.nameTxt.text = owner_name || '虚以待位';
    this.Refresh();
  }

  protected override Refresh(): void {
    const { canWorship, hasWorshipped } = FamilyPalaceDataCenter.instance;
    // Red point and gray are opposites of one flag; the label depends on hasWorshipped, so a
    // button can be gray without claiming that the worship is done.
    this.SetRedPoint(this.goBtn, canWorship);
    this.goBtn.label = hasWorshipped ? '已膜拜' : '膜 拜';
    this.goBtn.gray = !canWorship;
  }
}
