import { cellsOf } from '#core/config/cells';
import { SymbolShiftViewUI } from '#res/familySymbol/SymbolShiftViewUI';
import { UIList } from '#ui/lists/UIList';
import { FamilySymbolDataCenter, ShiftOperation } from '../FamilySymbolDataCenter.ts';
import { SymbolShiftItem, withFreePlaces } from './SymbolShiftItem.ts';
import { openAttributes } from './WeaponPage.ts';

/** What rolls have given a weapon, and the way to another one. */
export class SymbolShiftView extends SymbolShiftViewUI {
  private held!: UIList<SymbolShiftItem>;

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

  protected override Refresh(): void {
    const { selectInfoVo: weapon } = FamilySymbolDataCenter.instance;
    if (!weapon) return;
    this.held.array = withFreePlaces(weapon.shiftAttributes);
    this.cost.setCell(weapon.stageRow && cellsOf(weapon.stageRow, 'shift_cost_')[0]);
  }
}
