import { GoodsItem } from '#modules/items/goods/GoodsItem';

/** An item in the bag of spoils. The list hears the taps. */
export class SpoilItem extends GoodsItem {
  protected override addClick(): void {}
}
