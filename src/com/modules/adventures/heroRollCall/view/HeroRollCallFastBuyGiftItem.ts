import { HeroRollCallFastBuyGiftItemUI } from '#res/herorollcall/HeroRollCallFastBuyGiftItemUI';
import { GoodsItem } from '#widgets/GoodsItem';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';

/** The pack that is offered beside the missions. */
export class HeroRollCallFastBuyGiftItem extends HeroRollCallFastBuyGiftItemUI {
  goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem, 0.78);
  }
}
