import { HeroTemple2ColumnItemUI } from '#res/heroTemple2/HeroTemple2ColumnItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';
import type { HeroTemple2ShareItem } from './HeroTemple2ShareItem.ts';
import type { TempleDrag } from './TempleDrag.ts';

/** A column of the temple: one place in each row, which all have to open before the next column. */
export class HeroTemple2ColumnItem extends HeroTemple2ColumnItemUI {
  get cells(): HeroTemple2ShareItem[] {
    return [this.cell1, this.cell2, this.cell3, this.cell4, this.cell5];
  }

  UpdateItem({ data: column, parameter: drag }: UIListItemData<number, TempleDrag>): void {
    this.cells.forEach((cell, index) => {
      cell.show(HeroTemple2DataCenter.instance.getShareGridByPos(index + 1, column), drag);
    });
  }
}
