import { GoodsPathBoxItemUI } from '#res/base/GoodsPathBoxItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { iconOf, type ObtainPath } from '../obtainPaths.ts';

/** The system behind a way to an item. */
export class GoodsPathBoxItem extends GoodsPathBoxItemUI {
  UpdateItem({ data }: UIListItemData<ObtainPath>): void {
    this.icon.skin = iconOf(data);
  }
}
