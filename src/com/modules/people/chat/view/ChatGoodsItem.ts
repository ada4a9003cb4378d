import { GoodsItem } from '#modules/items/goods/GoodsItem';

/** An item of the bag to show to others, without its count. The list takes care of taps. */
export class ChatGoodsItem extends GoodsItem {
  protected override initData(): void {
    super.initData();
    this.isShowEquipInfo = true;
  }

  protected override addClick(): void {}

  override SetGoodsNum(): void {
    this.HideGoodsNum();
  }
}
