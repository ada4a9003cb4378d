/*
 * Shows a change of score that is handed over on opening, and closes at a tap on the dialog
 * itself. Closing also clears the pop-up entry of the command that opens it.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RandomPvPScoreChangeDialogUI } from '#res/randomPvP/RandomPvPScoreChangeDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { showChange } from '../grades.ts';
import type { ScoreChange } from '../RandomPvPDataCenter.ts';

/** Tells the player how others' challenges have changed his score while he was away. */
export class RandomPvPScoreChangeDialog extends RandomPvPScoreChangeDialogUI {
  protected override initUI(): void {
    this.topIns.setTitleIcon('reward_title_1115.png');
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ old_score, new_score }: ScoreChange): void {
    this.txtOldScore.text = String(new_score);
    // From 1482 to 1464 this reads -18 in red; a gain gets a plus sign and gold.
    showChange(this.txtChangeScore, new_score - old_score);
    if (new_score < old_score) this.topIns.showLoss();
    // Comes after the text is set, because the label's width depends on it.
    this.txtChangeScore.x = this.txtOldScore.x + this.txtOldScore.width + 16;
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_RANDOM_PVP_SCORE_CHANGE_DIALOG);
  }
}
