/*
 * Lists what the player's legion owns in this war, read anew at opening and at each `Refresh`,
 * with a tip in place of an empty list.
 */
import { KingWarDoorHaveDialogUI } from '#res/kingWar/KingWarDoorHaveDialogUI';
import { UIList } from '#ui/lists/UIList';
import { heldGates } from '../gates.ts';
import { KingWarDoorHaveItem } from '../view/KingWarDoorHaveItem.ts';

/** The gates that the legion holds. Its leader may give them up. */
export class KingWarDoorHaveDialog extends KingWarDoorHaveDialogUI {
  private gates!: UIList<KingWarDoorHaveItem>;

  protected override initUI(): void {
    this.gates = UIList.SetUIList(this, this.list, KingWarDoorHaveItem);
    this.gates.SetSpace(9, 10);
    this.emptyTips.UpdateInfo('暂无城池');
  }

  override onOpen(): void {
    this.Refresh();
  }

  protected override Refresh(): void {
    // The list must be filled before its length decides about the tip.
    this.gates.array = heldGates();
    this.emptyTips.visible = this.gates.length === 0;
  }
}
