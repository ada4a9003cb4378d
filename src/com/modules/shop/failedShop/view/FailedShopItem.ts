/*
 * Shows one article of the shop and buys it. `UpdateItem` keeps the record and the shop's id, from
 * which a tap later builds the offer and the request. The price runs through `cost` for display,
 * for the check of what the player owns and for the question, so the three agree.
 */
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { has } from '#modules/items/bag/canPay';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FailedShopItemUI } from '#res/failedShop/FailedShopItemUI';
import { overGold, showPayable } from '#ui/controls/showPayable';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';
import { askForGold } from '../../shop/askForGold.ts';
import { FailedShopDataCenter } from '../FailedShopDataCenter.ts';
import type { p_failed_shop_item } from '../failedShopMessages.ts';

/**
 * In percent: at this value there is no reduction to show.
 */
const fullPrice = 100;

/** Goods of a shop that has opened after a defeat. The list's parameter is the id of the shop. */
export class FailedShopItem extends FailedShopItemUI {
  private shopId!: number;
  private item!: p_failed_shop_item;

  protected override addClick(): void {
    this.addOnClick(this, this.buyBtn, this.onBuy);
  }

  private onBuy(): void {
    // Both ids are taken now, so that the purchase still means these goods if the row receives
    // other data while the question is open.
    const { shopId } = this;
    const { item_id } = this.item;
    const buy = () => FailedShopDataCenter.instance.m_failed_shop_buy_tos(shopId, item_id);
    // Of goods that can't be bought any more the server tells why.
    if (this.buyBtn.gray) buy();
    else askForGold(this, () => this.offer, buy);
  }

  private get offer() {
    const { gains, price_type: currency } = this.item;
    return { goods: GoodsVO.GetVoByTypeId(gains.type_id, gains.num), currency, price: this.cost };
  }

  private get cost(): number {
    return GameValues.gold(this.item.price, this.item.price_type);
  }

  UpdateItem({ data, parameter }: UIListItemData<p_failed_shop_item, number>): void {
    const { gains, price_type, discount, buy_num, max_num } = data;
    this.shopId = parameter;
    this.item = data;
    const vo = GoodsVO.GetVoByTypeId(gains.type_id, gains.num);
    this.bg.skin = `${UrlConfig.COMMON_PATH}item_bg_color_${vo.color}.png`;
    this.goodsItem.SetData(vo);
    UIUtil.showName(this.nameTxt, vo);
    this.limitTxt.text = `限购：${buy_num}/${max_num}`;
    this.costIcon.skin = UrlConfig.getGoodsIconByTypeId(price_type);
    const { cost } = this;
    // Besides its look, the grey button decides in `onBuy` that no question is asked.
    const isSoldOut = buy_num >= max_num;
    this.priceTxt.text = MoneyTransformUtil.MoneyFormat(cost);
    this.buyBtn.gray = isSoldOut;
    const isEnough = has(price_type, cost);
    // Sold-out goods pass as payable, so the price doesn't point to missing money where nothing
    // can be bought.
    showPayable(this.priceTxt, this.buyBtn, isSoldOut || isEnough, overGold);
    this.discountView.visible = discount !== fullPrice;
    // The view counts in tenths of the full price: 80 percent becomes 8.
    this.discountView.setZhekou(discount / 10);
  }
}
