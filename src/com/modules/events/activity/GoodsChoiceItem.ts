import { GoodsChoiceItemUI } from '#res/activity/GoodsChoiceItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { GoodsChoice } from './GoodsChoiceDialog.ts';

const longestName = 6;

export class GoodsChoiceItem extends GoodsChoiceItemUI {
  protected override initUI(): void {
    // Taps choose the row.
    this.goods.mouseEnabled = false;
  }

  UpdateItem({ data: { goods, name = goods.name } }: UIListItemData<GoodsChoice>, isSelect: boolean): void {
    this.goods.SetData(goods);
    this.txtName.text = name.slice(0, longestName);
    this.imgSelect.visible = isSelect;
  }
}
