import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsChoiceItemUI } from '#res/activity/GoodsChoiceItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export interface GoodsChoice {
  readonly id: number;
  readonly goods: GoodsVO;
  /** The name to show in place of the item's own. */
  readonly name?: string;
}

const longestName = 9;

export class GoodsChoiceItem extends GoodsChoiceItemUI {
  protected override initUI(): void {
    // So that taps on the item choose the row, too.
    this.goods.mouseEnabled = false;
  }

  UpdateItem({ data: { goods, name = goods.name } }: UIListItemData<GoodsChoice>, isSelect: boolean): void {
    this.goods.SetData(goods);
    this.txtName.text = name.slice(0, longestName);
    this.imgSelect.visible = isSelect;
  }
}
