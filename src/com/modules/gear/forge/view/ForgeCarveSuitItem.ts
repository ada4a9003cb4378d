import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeCarveSuitItemUI } from '#res/forge/ForgeCarveSuitItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { carveSuitLines, carveSuitTitle } from '../carvings.ts';

/** The suit of a carving's level. The list's parameter is what the hero wears. */
export class ForgeCarveSuitItem extends ForgeCarveSuitItemUI {
  UpdateItem({ data: level, parameter: worn }: UIListItemData<number, readonly GoodsVO[]>): void {
    this.titleTxt.innerHTML = carveSuitTitle(level);
    this.rowsTxt.innerHTML = carveSuitLines(level, worn).join('<br/>');
  }
}
