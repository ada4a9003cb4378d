import { goodsCell } from '#core/config/cells';
import type { p_item } from '#core/net/sharedRecords';
import { has } from '#modules/items/bag/canPay';
import { type CommonXiaoHaoItem, showPrices } from '#modules/items/goods/CommonXiaoHaoItem';

/** Shows what a cell costs, or hides the price where it costs nothing. */
export function showCost(price: CommonXiaoHaoItem, cell?: string, times = 1): void {
  const cost = goodsCell(cell);
  price.visible = cost !== undefined;
  if (cost) price.setData(cost.typeId, cost.num * times);
}

/** Whether the player can pay these costs, `times` times over. */
export const hasItems = (cost: readonly p_item[], times = 1) =>
  cost.every(({ type_id, num }) => has(type_id, num * times));

/** Shows what something costs, each item at its own price tag. */
export function showCosts(first: CommonXiaoHaoItem, cost: readonly p_item[], times = 1): void {
  const prices = cost.map(({ type_id, num }) => ({ typeId: type_id, num: num * times }));
  showPrices(
    first,
    prices.filter(({ num }) => num > 0),
  );
}
