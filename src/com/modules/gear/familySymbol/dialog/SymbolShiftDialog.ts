import { cellsOf } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Dialog } from '#engine/ui/Dialog';
import { SymbolShiftDialogUI } from '#res/familySymbol/SymbolShiftDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter, ShiftOperation } from '../FamilySymbolDataCenter.ts';
import type { Roll } from '../familySymbolEvents.ts';
import { betterOnes, type ShiftAttribute, shiftAttribute } from '../SymbolInfoVo.ts';
import { SymbolShiftItem, withFreePlaces } from '../view/SymbolShiftItem.ts';

const better = '当前洗炼属性高于原有属性，是否放弃当前新属性？';

/** What a roll proposes, beside what the weapon has. The better ones can be kept. */
export class SymbolShiftDialog extends SymbolShiftDialogUI {
  private roll!: Roll;
  private kept: readonly ShiftAttribute[] = [];
  private held!: UIList<SymbolShiftItem>;
  private rolled!: UIList<SymbolShiftItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.held = UIList.SetUIList(this, this.boxAttr1, SymbolShiftItem);
    this.rolled = UIList.SetUIList(this, this.boxAttr2, SymbolShiftItem);
    for (const list of [this.held, this.rolled]) list.SetSpace(0, 6);
    this.cost.payAt(this.goShift);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnShift, this.keep);
    this.addOnClick(this, this.goShift, () => this.unlessBetter('继续洗炼', () => this.rollAgain()));
    this.addOnClick(this, this.btnGiveUp, () => this.close(Dialog.CLOSE));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.GET_SYMBOL_SHIFT, this, this.onOpen);
  }

  override onOpen(roll: Roll): void {
    this.roll = roll;
    this.Refresh();
  }

  /**
   * Compares the roll with what the weapon has. It may have the new attributes already, if the answer got lost with the
   * line.
   */
  protected override Refresh(): void {
    const { kind_id, uid_list } = this.roll;
    const weapon = FamilySymbolDataCenter.instance.symbolInfoMap.get(kind_id);
    const rolled = uid_list.flatMap((id) => shiftAttribute(id) ?? []);
    // Both sides are compared as rolls bring them now.
    const held = (weapon?.shiftAttributes ?? []).flatMap(({ row }) => (row && shiftAttribute(row.uid)) ?? []);
    this.kept = betterOnes(held, rolled);
    this.held.array = withFreePlaces(held);
    this.rolled.parameter = this.kept;
    this.rolled.array = rolled;
    this.btnShift.gray = this.kept.length === 0;
    this.cost.setCell(weapon?.stageRow && cellsOf(weapon.stageRow, 'shift_cost_')[0]);
  }

  /** Gives the roll up, also when the player taps beside the dialog. */
  override close(type?: string): void {
    const giveUp = () => {
      FamilySymbolDataCenter.instance.endRoll(this.roll.kind_id);
      super.close(type);
    };
    if (type === Dialog.CLOSE) this.unlessBetter('放 弃', giveUp);
    else super.close(type);
  }

  private keep(): void {
    // A roll may bring the same attribute twice.
    const ids = [...new Set(this.kept.map(({ row }) => row!.uid))];
    if (ids.length === 0) TipsUtil.showTips('没有洗炼出更高级的属性');
    else FamilySymbolDataCenter.instance.m_bingfu_shift_tos(this.roll.kind_id, ShiftOperation.Keep, ids);
  }

  private rollAgain(): void {
    FamilySymbolDataCenter.instance.m_bingfu_shift_tos(this.roll.kind_id, ShiftOperation.Roll, []);
  }

  /** Asks before the player gives up something better than the weapon has. */
  private unlessBetter(cancelName: string, goOn: () => void): void {
    const choices = { okName: '替 换', cancelName, cancelCall: goOn, about: () => this.roll };
    if (this.kept.length === 0) goOn();
    else TipsUtil.showDialog(this, better, '提 示', this.keep, choices);
  }
}
