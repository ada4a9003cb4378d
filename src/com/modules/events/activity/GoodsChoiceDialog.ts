/*
 * Offers a row of goods and reports the id of the selected one through a callback. A subclass has
 * to call offer first, as it sets the choices and the callback that the OK button uses; cancelling
 * closes without calling back.
 */
import { GoodsChoiceDialogUI } from '#res/activity/GoodsChoiceDialogUI';
import { UIList } from '#ui/lists/UIList';
import { type GoodsChoice, GoodsChoiceItem } from './GoodsChoiceItem.ts';

/** Lets the player choose the rare gift of a draw. */
export abstract class GoodsChoiceDialog extends GoodsChoiceDialogUI {
  private choices!: readonly GoodsChoice[];
  private choose!: (id: number) => void;
  private cells!: UIList<GoodsChoiceItem>;

  protected override initUI(): void {
    this.cells = UIList.SetUIList(this, this.listBox, GoodsChoiceItem, () => {}, false);
    this.cells.SetSpace(24, 10);
    this.cells.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, () => {
      // An index outside the choices, as with an empty list, yields undefined; the dialog then
      // closes without reporting anything.
      const chosen = this.choices[this.cells.selectedIndex];
      if (chosen) this.choose(chosen.id);
      this.close();
    });
  }

  /** Shows the choices. The present one is selected, or else the first. */
  protected offer(choices: readonly GoodsChoice[], current: number, choose: (id: number) => void): void {
    this.choices = choices;
    this.choose = choose;
    this.cells.array = choices;
    // findIndex gives -1 when the current id isn't among the choices, and Math.max turns that into
    // 0.
    this.cells.choose(
      Math.max(
        0,
        choices.findIndex(({ id }) => id === current),
      ),
    );
  }
}
