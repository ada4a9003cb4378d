import { type GoodsCell, goodsCell, goodsCells } from '#core/config/cells';
import { GoodsManager } from './GoodsManager.ts';

/** Whether the player has so many of an item. */
export const has = (typeId: number, num: number): boolean => GoodsManager.instance.GetGoodsNumByTypeId(typeId) >= num;

export const hasAll = (costs: readonly GoodsCell[]): boolean => costs.every(({ typeId, num }) => has(typeId, num));

/** Whether the player has what a row's `cost_1`, `cost_2` ... or another prefix ask for. */
export function canPay(row: object | undefined, prefix = 'cost_'): boolean {
  return row === undefined || hasAll(goodsCells(row, prefix));
}

/** Whether the player can pay a single cell like `1001|5`. An empty one costs nothing. */
export function canPayCell(cell?: string): boolean {
  const cost = goodsCell(cell);
  return !cost || has(cost.typeId, cost.num);
}
