import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FailedShopItemUI } from '#res/failedShop/FailedShopItemUI';
import { overGold, showPayable } from '#ui/showPayable';
import type { UIListItemData } from '#ui/UIListItemData';
import { UIUtil } from '#ui/UIUtil';
import { FailedShopDataCenter } from '../FailedShopDataCenter.ts';
import type { p_failed_shop_item } from '../failedShopMessages.ts';

const fullPrice = 100;

/** Goods of a shop that has come after a defeat. The list's parameter is the shop. */
export class FailedShopItem extends FailedShopItemUI {
  private shopId!: number;
  private itemId!: number;

  protected override addClick(): void {
    // Also when it is grey: the server says why not.
    this.addOnClick(this, this.buyBtn, () => {
      FailedShopDataCenter.instance.m_failed_shop_buy_tos(this.shopId, this.itemId);
    });
  }

  UpdateItem({ data, parameter }: UIListItemData<p_failed_shop_item, number>): void {
    const { item_id, gains, price, price_type, discount, buy_num, max_num } = data;
    this.shopId = parameter;
    this.itemId = item_id;
    const vo = GoodsVO.GetVoByTypeId(gains.type_id, gains.num);
    this.bg.skin = `${UrlConfig.COMMON_PATH}item_bg_color_${vo.color}.png`;
    this.goodsItem.SetData(vo);
    UIUtil.showName(this.nameTxt, vo);
    this.limitTxt.text = `限购：${buy_num}/${max_num}`;
    this.costIcon.skin = UrlConfig.getGoodsIconByTypeId(price_type);
    const cost = GameValues.gold(price, price_type);
    const isSoldOut = buy_num >= max_num;
    this.priceTxt.text = MoneyTransformUtil.MoneyFormat(cost);
    this.buyBtn.gray = isSoldOut;
    const isEnough = GoodsManager.instance.GetGoodsNumByTypeId(price_type) >= cost;
    showPayable(this.priceTxt, this.buyBtn, isSoldOut || isEnough, overGold);
    this.discountView.visible = discount !== fullPrice;
    this.discountView.setZhekou(discount / 10);
  }
}
