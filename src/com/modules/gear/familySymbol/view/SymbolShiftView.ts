import { cellsOf } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SymbolShiftViewUI } from '#res/familySymbol/SymbolShiftViewUI';
import { UIList } from '#ui/lists/UIList';
import { FamilySymbolDataCenter, ShiftOperation } from '../FamilySymbolDataCenter.ts';
import { SymbolShiftItem, withFreePlaces } from './SymbolShiftItem.ts';
import { openAttributes } from './WeaponPage.ts';

/** What rolls have given a weapon, and the way to another one. */
export class SymbolShiftView extends SymbolShiftViewUI {
  private held!: UIList<SymbolShiftItem>;
  /** The roll that the player has already been asked about on this page. */
  private offered!: readonly number[] | null;

  protected override initData(): void {
    this.offered = null;
  }

  protected override initUI(): void {
    this.held = UIList.SetUIList(this, this.listBox, SymbolShiftItem);
    this.held.SetSpace(0, 6);
    this.cost.payAt(this.btnShift);
  }

  protected override addClick(): void {
    openAttributes(this, this.attrbtn);
    this.addOnClick(this, this.btnShift, () => {
      FamilySymbolDataCenter.instance.m_bingfu_shift_tos(
        FamilySymbolDataCenter.instance.selectKindId,
        ShiftOperation.Roll,
        [],
      );
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.OPEN_FAMILY_SYMBOL_SHIFT_DIALOG, this, ({ uid_list }) => {
      this.offered = uid_list;
    });
  }

  protected override Refresh(): void {
    const { selectInfoVo: weapon } = FamilySymbolDataCenter.instance;
    if (!weapon) return;
    this.held.array = withFreePlaces(weapon.shiftAttributes);
    this.cost.setCell(weapon.stageRow && cellsOf(weapon.stageRow, 'shift_cost_')[0]);
    this.callLater(this.offerRoll);
  }

  /**
   * Offers a roll that the player has paid for and not chosen yet: the page was loaded anew, the line was cut, or a
   * fight has begun.
   */
  private offerRoll(): void {
    // The player is on another page of the dialog.
    if (!this.visible) return;
    const { instance: symbols } = FamilySymbolDataCenter;
    const kind_id = symbols.selectKindId;
    const uid_list = symbols.openRoll(kind_id);
    const isNew = uid_list !== this.offered;
    this.offered = uid_list;
    if (uid_list && isNew) this.dispatchEvent(ModuleCommand.OPEN_FAMILY_SYMBOL_SHIFT_DIALOG, { kind_id, uid_list });
  }
}
