import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Dialog } from '#engine/ui/Dialog';
import { TrialSweepDialogUI } from '#res/trial/TrialSweepDialogUI';
import { RowsInTurn } from '#ui/lists/RowsInTurn';
import { type SweptPass, type SweptTower, sweptPasses } from '../sweptPasses.ts';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import { TrialSweepSingleItem } from '../view/TrialSweepSingleItem.ts';
import { TrialSweepSumItem } from '../view/TrialSweepSumItem.ts';

/** What a sweep has brought, pass by pass. */
export class TrialSweepDialog extends TrialSweepDialogUI {
  private rows?: RowsInTurn<SweptPass | SweptTower>;

  protected override initUI(): void {
    this.rows = new RowsInTurn(this, this.contentBox, TrialSweepSingleItem, TrialSweepSumItem);
  }

  override onOpen(): void {
    TrialDataCenter.isShowSweep = false;
    const { sweepInfo } = TrialDataCenter.instance;
    this.rows?.show(sweepInfo ? sweptPasses(sweepInfo) : []);
  }

  /** The first press on closing shows all remaining rows at once, the next one closes. */
  override close(type?: string): void {
    if (type !== Dialog.CLOSE || !this.rows?.finish()) super.close(type);
  }

  /** The tower's buttons are blocked until the next state: asks for it. */
  protected override onClosed(): void {
    TrialDataCenter.isShowSweep = false;
    this.dispatchEvent(ModuleCommand.UPDATE_TRIAL_INFO);
    TrialDataCenter.instance.m_climb_tower_info_tos();
  }
}
