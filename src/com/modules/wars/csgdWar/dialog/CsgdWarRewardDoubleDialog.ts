/*
 * Lets the player pick a factor, which stays in `chosen` until he confirms. Confirming writes it
 * to the static TOKEN_NUM and then sends the change event, so listeners already find the new
 * value; cancelling leaves TOKEN_NUM as it was.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CsgdWarRewardDoubleDialogUI } from '#res/csgdwar/CsgdWarRewardDoubleDialogUI';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';

/**
 * Runs parallel to `boxes`: tapping the third box gives 10.
 */
const factors = [1, 3, 10];

/** The player chooses by how much his rewards are multiplied. */
export class CsgdWarRewardDoubleDialog extends CsgdWarRewardDoubleDialogUI {
  private chosen: number = CsgdWarDataCenter.TOKEN_NUM;

  protected override addClick(): void {
    for (const [index, box] of this.boxes.entries()) {
      this.addOnClick(this, box, () => {
        this.chosen = factors[index];
        this.Refresh();
      });
    }
    this.addOnClick(this, this.okBtn, this.confirm);
    this.addOnClick(this, this.cancel, () => this.close());
  }

  private get boxes() {
    return [this.cb1, this.cb2, this.cb3];
  }

  protected override Refresh(): void {
    for (const [index, box] of this.boxes.entries()) box.selected = factors[index] === this.chosen;
    // If TOKEN_NUM was 0 at the start, no box is selected and the button stays gray until one is
    // tapped.
    this.okBtn.gray = this.chosen === 0;
  }

  private confirm(): void {
    CsgdWarDataCenter.TOKEN_NUM = this.chosen;
    this.dispatchEvent(ModuleCommand.CSGD_WAR_REWARDDOUBLE_CHANGE);
    this.close();
  }
}
