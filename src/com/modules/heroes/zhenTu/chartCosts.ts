import { ConfigManager } from '#core/config/ConfigManager';
import { bracedGoods, type GoodsCell } from '#core/config/cells';
import { has } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';

const owned = (typeId: number) => GoodsManager.instance.GetGoodsNumByTypeId(typeId);

/** Whether enough lies in the bag to compose so many of an item. */
export function canCompose(typeId: number, count = 1): boolean {
  const recipe = ConfigManager.cfg_item_compose_target_idCache.get(typeId);
  return recipe !== undefined && has(recipe.item_id, count * recipe.need_num);
}

/** What the step from a row to the next level costs. */
export const costsOf = ({ cost_item }: ConfigManager.cfg_zhentu_upgrade): GoodsCell[] => bracedGoods(cost_item);

/** The costs of a step as items, for cells to show. */
export const costGoods = (row: ConfigManager.cfg_zhentu_upgrade): GoodsVO[] =>
  costsOf(row).map(({ typeId, num }) => GoodsVO.GetVoByTypeId(typeId, num));

/** Whether the player can pay for a step. With `composes`, items that can be composed count as well. */
export function canPayStep(row: ConfigManager.cfg_zhentu_upgrade, composes: boolean): boolean {
  return costsOf(row).every(({ typeId, num }) => {
    const missing = num - owned(typeId);
    return missing <= 0 || (composes && canCompose(typeId, missing));
  });
}
