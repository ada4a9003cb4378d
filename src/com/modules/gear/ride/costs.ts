import { type GoodsCell, numberList } from '#core/config/cells';
import type { p_item } from '#core/net/sharedRecords';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { CommonXiaoHaoItem } from '#modules/items/goods/CommonXiaoHaoItem';
import { showPrices } from '#modules/items/goods/CommonXiaoHaoItem';

/** The tables of the mounts write a cost as `1008|5` or `{1008,5}`; "0" and an empty cell cost nothing. */
export function costOf(cell = ''): GoodsCell | undefined {
  const [typeId = 0, num = 1] = numberList(cell.replaceAll('"', ''));
  return typeId > 0 ? { typeId, num } : undefined;
}

export const has = (typeId: number, count: number) => GoodsManager.instance.GetGoodsNumByTypeId(typeId) >= count;

export function canPay(cell?: string): boolean {
  const cost = costOf(cell);
  return !cost || has(cost.typeId, cost.num);
}

/** Shows what a cell costs, or hides the price where it costs nothing. */
export function showCost(price: CommonXiaoHaoItem, cell?: string, times = 1): void {
  const cost = costOf(cell);
  price.visible = cost !== undefined;
  if (cost) price.setData(cost.typeId, cost.num * times);
}

/** Whether the player can pay for so many at once. */
export const hasAll = (cost: readonly p_item[], times = 1) =>
  cost.every(({ type_id, num }) => has(type_id, num * times));

/** Shows what something costs, each item at its own price tag. */
export function showCosts(first: CommonXiaoHaoItem, cost: readonly p_item[], times = 1): void {
  const prices = cost.map(({ type_id, num }) => ({ typeId: type_id, num: num * times }));
  showPrices(
    first,
    prices.filter(({ num }) => num > 0),
  );
}
