/*
 * Shows the name, picture and attributes of one carving level. The level comes from the caller,
 * not from the piece, so one that isn't reached yet can be shown too.
 */
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeCarveItemUI } from '#res/forge/ForgeCarveItemUI';
import { carvingAttributes, carvingName } from '../carvings.ts';

/** A carving of a piece. */
export class ForgeCarveItem extends ForgeCarveItemUI {
  setData(piece: GoodsVO, level: number): void {
    this.nameTxt.innerHTML = carvingName(level);
    this.icon.skin = `forge/carve_${level}.png`;
    this.attrTxt.innerHTML = carvingAttributes(piece, level)
      .map(({ line }) => line)
      .join('<br/>');
  }
}
