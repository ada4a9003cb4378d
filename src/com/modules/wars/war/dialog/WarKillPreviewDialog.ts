/*
 * Fills the list once, when the UI is built, straight from the goal rows; the player's own figures
 * play no part, so nothing is refreshed.
 */
import { WarKillPreviewDialogUI } from '#res/war/WarKillPreviewDialogUI';
import { UIList } from '#ui/lists/UIList';
import { killGoalRows } from '../killGoals.ts';
import { WarKillPreviewItem } from '../view/WarKillPreviewItem.ts';

/** Everything that beaten armies can bring. */
export class WarKillPreviewDialog extends WarKillPreviewDialogUI {
  protected override initUI(): void {
    const goals = UIList.SetUIList(this, this.list, WarKillPreviewItem);
    goals.SetSpace(0, 8);
    goals.array = killGoalRows();
  }
}
