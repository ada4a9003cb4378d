/*
 * Prepares the goods row of the pack box in the task dialog; the dialog's Refresh fills the box
 * through showPack and handles its buy button itself.
 */
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { HeroRollCallFastBuyGiftItemUI } from '#res/herorollcall/HeroRollCallFastBuyGiftItemUI';

/** The pack that is offered beside the missions. */
export class HeroRollCallFastBuyGiftItem extends HeroRollCallFastBuyGiftItemUI {
  goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem, 0.78);
  }
}
