import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroDebrisItemViewUI } from '#res/hero/HeroDebrisItemViewUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** Chips that the player can choose. The entry's parameter tells whether he has. */
export class HeroDebrisItemView extends HeroDebrisItemViewUI {
  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
  }

  UpdateItem({ data, parameter: isChosen }: UIListItemData<GoodsVO, boolean>): void {
    this.goodsItem.SetGoodsVoData(data);
    this.goodsItem.HideGoodsNum();
    this.nameTxt.text = data.name;
    this.numTxt.text = String(data.num);
    this.selectIcon.visible = isChosen;
  }
}
