import type { Box } from '#engine/ui/Box';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { UIList } from '#ui/lists/UIList';
import type { AnyItemView } from '#ui/lists/UIListItemData';

const gap = 12;

/** A box of item cells, empty ones to the end of each page: what comes back, or what is given away. */
export function goodsGrid(screen: unknown, box: Box): UIList<GoodsItem>;
export function goodsGrid<View extends AnyItemView>(screen: unknown, box: Box, view: new () => View): UIList<View>;
export function goodsGrid(screen: unknown, box: Box, view: new () => AnyItemView = GoodsItem) {
  const grid = UIList.SetUIList(screen, box, view);
  grid.SetSpace(gap, gap);
  grid.isFillGrid = true;
  return grid;
}
