import { GoodsItem } from '#modules/items/goods/GoodsItem';

/** An item of the bag to show to others; how many there are is nobody's business. A tap is up to the list. */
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
