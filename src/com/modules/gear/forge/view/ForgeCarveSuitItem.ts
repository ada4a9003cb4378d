import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeCarveSuitItemUI } from '#res/forge/ForgeCarveSuitItemUI';
import { carveSuitLines, carveSuitTitle } from '../carvings.ts';

const leastHeight = 160;
const edge = 20;

/** What the suit of a carving's level gives. The list's parameter is what the hero wears. */
export class ForgeCarveSuitItem extends ForgeCarveSuitItemUI {
  setDataSource(level: number, _index: number, { worn }: { readonly worn: readonly GoodsVO[] }): void {
    this.titleTxt.innerHTML = carveSuitTitle(level);
    this.rowsTxt.innerHTML = carveSuitLines(level, worn).join('<br/>');
    this.height = Math.max(leastHeight, this.rowsTxt.y + this.rowsTxt.height + edge);
  }
}
