/*
 * Shows the skills passed to onOpen as a centred row of named cells, and closes on a click
 * anywhere on it.
 */
import type { p_kv } from '#core/net/sharedRecords';
import { RideSkillSuccDialogUI } from '#res/ride/RideSkillSuccDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RideSkillItem } from '../RideSkillItem.ts';
import { RideSkillItemVo } from '../RideSkillItemVo.ts';

/** Mount skills that have just been won. */
export class RideSkillSuccessDialog extends RideSkillSuccDialogUI {
  protected override initUI(): void {
    this.topIns.setTitleIcon('reward_title_133.png');
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(skills: readonly p_kv[]): void {
    // With no skills there is nothing to show, so the dialog closes before it builds the list.
    if (skills.length === 0) {
      this.close();
      return;
    }
    const cells = UIList.SetUIList(this, this.boxList, RideSkillItem);
    cells.isBoxCenter = true;
    // The skill's id is in `key`; the other half of the pair is not used.
    cells.array = skills.map(({ key }) => new RideSkillItemVo({ rideSkillId: key, isShowSkillName: true }));
  }
}
