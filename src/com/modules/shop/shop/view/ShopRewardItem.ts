/*
 * Fills one row of a reward shelf with goods, price, optional worth and condition. `UpdateItem`
 * keeps the goods in `shopItem`, which the buy button reads only at the click, so a row that gets
 * other goods requests those it shows now.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ShopRewardItemUI } from '#res/shop/ShopRewardItemUI';
import { showPayable } from '#ui/controls/showPayable';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';
import type { ShopItemDataVO } from '../ShopItemDataVO.ts';
import { termsOf } from './purchaseTerms.ts';

interface RewardShelf {
  /** Whether the value of the goods stands beside their price. */
  readonly hasWorth: boolean;
}

/** Goods that take stars or a rank: a row with the condition and the price. */
export class ShopRewardItem extends ShopRewardItemUI {
  private shopItem!: ShopItemDataVO;

  protected override addClick(): void {
    this.addOnClick(this, this.buyBtn, () => this.dispatchEvent(ModuleCommand.REQUEST_BUY_SHOP_GOOD, this.shopItem));
  }

  UpdateItem({ data: goods, parameter: { hasWorth } }: UIListItemData<ShopItemDataVO, RewardShelf>): void {
    this.shopItem = goods;
    const { item_id, item_num, price, show_price } = goods.info;
    const vo = GoodsVO.GetVoByTypeId(item_id, item_num);
    this.goodsItem.SetData(vo);
    UIUtil.showName(this.nameTxt, vo);
    this.costIcon.skin = this.usualIcon.skin = goods.costIcon;
    this.priceTxt.text = String(price);
    this.usualBox.visible = hasWorth;
    this.usualTxt.text = `${show_price}`;
    // `isLocked` is absent when the condition only informs, so it defaults to false: in a shop of
    // the VIP group, `other_limit` 3 gives the text `VIP3专属` without locking the row, while a
    // level that is too low sets `isLocked`.
    const { text, isLocked = false } = termsOf(goods, ColorUtil.FONT_RED);
    this.limitTxt.innerHTML = text;
    this.buyBtn.disabled = isLocked || goods.isSellOut;
    showPayable(this.priceTxt, this.buyBtn, goods.isPayable, [textColor.number, textColor.bad]);
  }
}
