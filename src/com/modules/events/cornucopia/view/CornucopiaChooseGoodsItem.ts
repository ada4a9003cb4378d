import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CornucopiaChooseGoodsItemUI } from '#res/cornucopia/CornucopiaChooseGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** Something that may lie in the shown place. */
export class CornucopiaChooseGoodsItem extends CornucopiaChooseGoodsItemUI {
  protected override initUI(): void {
    // The list takes the taps.
    this.itemGoods.mouseEnabled = false;
  }

  UpdateItem({ data }: UIListItemData<GoodsVO>): void {
    this.itemGoods.SetData(data);
    this.txtName.text = data.name;
  }

  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }
}
