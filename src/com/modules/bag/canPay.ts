import { goodsCells } from '#core/config/cells';
import { GoodsManager } from './GoodsManager.ts';

/** Whether the player has what a row's `cost_1`, `cost_2` ... or another prefix ask for. */
export function canPay(row: object | undefined, prefix = 'cost_'): boolean {
  const costs = row ? goodsCells(row, prefix) : [];
  return costs.every(({ typeId, num }) => GoodsManager.instance.GetGoodsNumByTypeId(typeId) >= num);
}
