/*
 * Shows in two grids what composing would cost and what it would give, and leaves the composing
 * itself to the subclass. The sure button runs `compose` first and closes afterwards; cancel only
 * closes.
 */
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SymbolGemComposeDialogUI } from '#res/familySymbol/SymbolGemComposeDialogUI';
import { UIList } from '#ui/UIList';
import { GoodsItem } from './GoodsItem.ts';

/** Asks before everything is composed that can be. */
export abstract class ComposeAllDialog extends SymbolGemComposeDialogUI {
  protected abstract compose(): void;

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnSure, () => {
      this.compose();
      this.close();
    });
  }

  protected showExchange(costs: readonly GoodsVO[], gains: readonly GoodsVO[]): void {
    // `as const` keeps each pair a tuple, so `goods` is typed as a list below.
    const lists = [
      [this.boxCost, costs],
      [this.boxGet, gains],
    ] as const;
    for (const [box, goods] of lists) {
      const grid = UIList.SetUIList(this, box, GoodsItem);
      grid.SetRepeat(4, 2);
      grid.SetSpace(30, 20);
      grid.isFillGrid = true;
      grid.array = goods;
    }
  }
}
