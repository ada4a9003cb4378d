/*
 * Draws the offices of one type from the career table: the one of the head level in its own box,
 * the others in a list. `show` just stores the type, and `Refresh` does the drawing, so the type
 * has to be set first. Taps on the head leave from here, those on the others from the list's
 * items.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FamilyPalaceMoneyViewUI } from '#res/familypalace/FamilyPalaceMoneyViewUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyPalaceMoneyTitleVO } from '../FamilyPalaceMoneyTitleVO.ts';
import { FamilyPalaceMoneyItem } from './FamilyPalaceMoneyItem.ts';
import { showOffice } from './showOffice.ts';

const headLevel = 2;

/** Half of the court: its head above the others. */
export class FamilyPalaceMoneyView extends FamilyPalaceMoneyViewUI {
  private offices!: UIList<FamilyPalaceMoneyItem>;
  private type!: number;

  protected override initUI(): void {
    this.offices = UIList.SetUIList(this, this.list, FamilyPalaceMoneyItem);
    this.offices.SetSpace(5, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.headBox, () => {
      if (this.head) this.dispatchEvent(ModuleCommand.FAMILY_PALACE_CHOOSE, this.head);
    });
  }

  show(type: number): void {
    this.type = type;
  }

  /**
   * Without a row of the head level, the head's box keeps what it showed before, while the list is
   * still filled.
   */
  override Refresh(): void {
    const { head } = this;
    if (head) showOffice(this, head);
    this.offices.array = this.rows
      .filter(({ level }) => level !== headLevel)
      .sort((one, other) => one.career_id - other.career_id)
      .map(({ career_id }) => FamilyPalaceMoneyTitleVO.current(career_id));
  }

  /**
   * A fresh array on every read, so the sorting in `Refresh` leaves the config cache alone.
   */
  private get rows() {
    return [...ConfigManager.cfg_king_family_careerCache.values()].filter(({ type }) => type === this.type);
  }

  private get head(): FamilyPalaceMoneyTitleVO | null {
    const row = this.rows.find(({ level }) => level === headLevel);
    return row ? FamilyPalaceMoneyTitleVO.current(row.career_id) : null;
  }
}
