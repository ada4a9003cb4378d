/*
 * Shows one offer with its price and daily limit, and orders it on a tap. UpdateItem stores the
 * offer and the missing type, on which all later steps rely. The price is drawn once per update,
 * whereas a timer keeps redrawing the limit because it may hold a countdown. A purchase goes
 * through a question to the player unless the button is grey.
 */
import { GameValues } from '#core/GameValues';
import { secondsUntil } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { askForGold } from '#modules/shop/shop/askForGold';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import type { p_quick_shop } from '#modules/shop/shop/shopMessages';
import { GoodsPathBuyItemUI } from '#res/bag/GoodsPathBuyItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';

/** An offer of the quick shop. The list's parameter is the type of the item that is missing. */
export class GoodsPathBuyItem extends GoodsPathBuyItemUI {
  private offer!: p_quick_shop;
  private missing!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, this.buy);
  }

  protected override addEvent(): void {
    // Three ticks a second keep the countdown from visibly skipping a second.
    this.timer.loop(333, this, this.showLimit);
  }

  UpdateItem({ data, parameter }: UIListItemData<p_quick_shop, number>): void {
    this.offer = data;
    this.missing = parameter;
    this.nameTxt.text = data.gift_name;
    this.goodsItem.SetItemData(data.gift_item_id, data.gain_num);
    this.goodsItem.clickEnable = false;
    this.showPrice();
    this.showLimit();
  }

  private get isSoldOut(): boolean {
    // Counts what has been bought, not what is left: with a limit of 5, the offer is sold out at 5
    // and still open at 4.
    return this.offer.buy_num >= this.offer.max_num;
  }

  private showPrice(): void {
    const { isSoldOut, btnBuy, imgCost, labCost } = this;
    const { cost_type, cost_val } = this.offer;
    btnBuy.gray = isSoldOut;
    btnBuy.label = isSoldOut ? '已售馨' : '';
    imgCost.visible = labCost.visible = !isSoldOut;
    // Skipped when sold out, so that the grey button and its label set above stay as they are.
    if (!isSoldOut) UIUtil.setPayButtonUiByPriceType(btnBuy, imgCost, labCost, cost_type, cost_val);
    // A price of 0 marks the button, but only while the offer can still be taken.
    this.markButton(btnBuy, !isSoldOut && cost_val <= 0);
  }

  /** Shows how many are left today, or when there are more. */
  private showLimit(): void {
    // The timer may tick before the list has handed over an offer.
    if (!this.offer) return;
    const { buy_num, max_num } = this.offer;
    const untilMidnight = secondsUntil(DateUtil.GetTodaySecondsTime('24:00:00'));
    this.limitTxt.text = this.isSoldOut
      ? `重置时间：${DateUtil.GetHMS(untilMidnight)}`
      : `每日限购：${buy_num}/${max_num}`;
    this.limitTxt.color = this.isSoldOut ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML;
  }

  private buy(): void {
    // Both are taken at the press, so the order keeps them even if the list gives this entry
    // another offer before the player answers.
    const { missing, offer } = this;
    // Sold-out offers stop here, so a grey button further down can only mean that the price can't
    // be paid.
    if (this.isSoldOut || missing <= 0) return;
    const order = () => ShopDataCenter.instance.m_quick_shop_buy_tos(missing, offer.gift_id);
    // What the player can't pay needs no question: the server says what he lacks.
    if (this.btnBuy.gray) order();
    else askForGold(this, () => this.terms, order);
  }

  /**
   * Handed to the question as a function, so the goods and price are worked out when it asks for
   * them.
   */
  private get terms() {
    const { gift_item_id, gain_num, cost_type: currency, cost_val } = this.offer;
    const goods = GoodsVO.GetVoByTypeId(gift_item_id, gain_num);
    return { goods, currency, price: GameValues.gold(cost_val, currency) };
  }
}
