import { FamilyCampDialogUI } from '#res/family/FamilyCampDialogUI';
import { FamilyCampIns } from '../view/FamilyCampIns.ts';

/** The rallies of the legion, from its hall. */
export class FamilyCampDialog extends FamilyCampDialogUI {
  protected override initUI(): void {
    this.viewBox.addChild(new FamilyCampIns()).onOpen();
  }
}
