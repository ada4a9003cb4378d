import { WarTroopsDialogUI } from '#res/war/WarTroopsDialogUI';
import { WarTroopsIns } from '../../wars/WarTroopsIns.ts';

/** The player's teams, over the map of the war. */
export class WarTroopsDialog extends WarTroopsDialogUI {
  protected override initUI(): void {
    this.viewBox.addChild(new WarTroopsIns());
  }
}
