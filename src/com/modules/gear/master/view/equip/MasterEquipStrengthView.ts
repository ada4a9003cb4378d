/*
 * Gives MasterEquipTrainingView what sets strengthening apart: its rules, its word, its tab and
 * its success event. Choosing, showing and sending stay in the base class.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MasterEquipDataCenter, strengthening } from '../../MasterEquipDataCenter.ts';
import { MasterEquipTrainingView } from './MasterEquipTrainingView.ts';

export class MasterEquipStrengthView extends MasterEquipTrainingView {
  protected get training() {
    return strengthening;
  }

  protected get word() {
    return '强化';
  }

  protected get tab() {
    return MasterEquipDataCenter.TAB_STRENGTH;
  }

  protected get success() {
    return ModuleCommand.UPDATE_ROLE_STRENGTH_SUCC;
  }

  protected override initUI(): void {
    super.initUI();
    // Hidden after the common set-up, because the button leads to the suits of refining.
    this.btnSuit.visible = false;
  }
}
