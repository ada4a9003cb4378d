import { type GoodsCell, goodsCell, goodsCells } from '#core/config/cells';
import { GoodsManager } from './GoodsManager.ts';

const isThere = ({ typeId, num }: GoodsCell) =>
  typeId === 0 || GoodsManager.instance.GetGoodsNumByTypeId(typeId) >= num;

/** Whether the player has what a row's `cost_1`, `cost_2` ... or another prefix ask for. */
export function canPay(row: object | undefined, prefix = 'cost_'): boolean {
  return row === undefined || goodsCells(row, prefix).every(isThere);
}

/** The same for a single cell like `1001|5`. An empty one costs nothing. */
export function canPayCell(cell = ''): boolean {
  const cost = goodsCell(cell);
  return !cost || isThere(cost);
}
