/*
 * Shows what will be used up and what comes of it in two grids, and composes only after the player
 * confirms. A subclass supplies compose and fills the grids through showExchange, which needs
 * initUI to have run, since the grids are made there.
 */
import type { Box } from '#engine/ui/Box';
import { SymbolGemComposeDialogUI } from '#res/familySymbol/SymbolGemComposeDialogUI';
import { UIList } from '#ui/lists/UIList';
import { GoodsItem } from './GoodsItem.ts';
import type { GoodsVO } from './GoodsVO.ts';

/** Asks the player before everything is composed that can be. */
export abstract class ComposeAllDialog extends SymbolGemComposeDialogUI {
  private costs!: UIList<GoodsItem>;
  private gains!: UIList<GoodsItem>;

  protected abstract compose(): void;

  protected override initUI(): void {
    this.costs = this.gridIn(this.boxCost);
    this.gains = this.gridIn(this.boxGet);
  }

  private gridIn(box: Box): UIList<GoodsItem> {
    const grid = UIList.SetUIList(this, box, GoodsItem);
    grid.SetSpace(30, 20);
    grid.isFillGrid = true;
    return grid;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnSure, () => {
      // Runs before the close, so compose still finds the dialog open.
      this.compose();
      this.close();
    });
  }

  protected showExchange(costs: readonly GoodsVO[], gains: readonly GoodsVO[]): void {
    this.costs.array = costs;
    this.gains.array = gains;
    // With nothing to gain, the confirm button is grey.
    this.btnSure.gray = gains.length === 0;
  }
}
