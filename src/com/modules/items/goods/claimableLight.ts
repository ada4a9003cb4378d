import type { GoodsItem } from './GoodsItem.ts';

const lightName = 'claimable';
const middle = 48;

/** Lights the cell of a reward that can be taken now. */
export function showClaimable(cell: GoodsItem, isClaimable: boolean): void {
  const former = cell.getChildByName(lightName);
  if (!isClaimable) former?.destroy();
  else if (!former) cell.ShowEffect('pssreward_lingqu', cell, true, middle, middle, undefined, lightName);
}
