/*
 * Shows one pack for sale and reacts to its button. `setData` sizes the card from the number of
 * places, then fills the places and sets the price. It has to run before a tap can mean anything,
 * because the click handler works with the `shop_id` stored there. The button either buys or opens
 * the choice of goods, depending on what `CornucopiaDataCenter` says about the pack, and
 * `showPrice` asks the same question for the label, so the two agree.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { textColor } from '#core/util/palette';
import { has } from '#modules/items/bag/canPay';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { askForGold } from '#modules/shop/shop/askForGold';
import { CornucopiaItemUI } from '#res/cornucopia/CornucopiaItemUI';
import { UIList } from '#ui/lists/UIList';
import { CornucopiaDataCenter, CornucopiaOperation } from '../CornucopiaDataCenter.ts';
import { p_option_act_shop } from '../cornucopiaMessages.ts';
import { CornucopiaSmallGoodsItem } from './CornucopiaSmallGoodsItem.ts';

const perLine = 5;
const step = { x: 85, y: 84 };
const cellScale = 0.83;
const oneLine = { height: 142, buttonY: 34 };
const lineHeight = 88;

/** A pack with the places that the player fills, and its price. */
export class CornucopiaItem extends CornucopiaItemUI {
  private shop_id!: number;
  private places!: UIList<CornucopiaSmallGoodsItem>;
  private gift!: GoodsItem;

  protected override initUI(): void {
    this.places = UIList.SetUIList(this, this.boxReward, CornucopiaSmallGoodsItem);
    this.gift = this.addChild(GoodsItem.create());
    this.gift.scale(cellScale, cellScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCost, () => {
      if (CornucopiaDataCenter.instance.checkShopIsBuy(this.shop_id)) this.buy();
      else this.dispatchEvent(ModuleCommand.OPEN_CORNUCOPIA_CHOOSE_DIALOG, { shop_id: this.shop_id });
    });
  }

  private buy(): void {
    const { instance: cornucopia } = CornucopiaDataCenter;
    // Taken at the tap, so the order goes to this pack even if `setData` gives the item another
    // one before the player answers.
    const { shop_id } = this;
    const order = () => cornucopia.m_option_activity_operate_tos(CornucopiaOperation.Buy, shop_id);
    const offer = () => {
      // Looked up when the offer is asked for, not at the tap; if the pack is gone by then, an
      // empty message stands in and destructuring doesn't throw.
      const { shop_name: name, price_type: currency, price } = cornucopia.shopOf(shop_id) ?? new p_option_act_shop();
      return { goods: { name }, currency, price };
    };
    // What can't be bought needs no question: the server says why.
    if (this.btnCost.gray) order();
    else askForGold(null, offer, order);
  }

  setData(shop: p_option_act_shop): void {
    this.shop_id = shop.shop_id;
    // The fixed reward takes the place after the last one to choose, and may begin another line.
    const lines = Math.max(1, Math.ceil((shop.grid_num + Math.min(1, shop.rewards.length)) / perLine));
    // With 5 places and a fixed reward, 6 cells need 2 lines: the card becomes 142 + 88 = 230
    // high, and the button box moves down by half a line, to 34 + 44 = 78.
    this.places.SetRepeat(perLine, lines);
    this.height = this.imgBg.height = oneLine.height + lineHeight * (lines - 1);
    this.boxReward.height = lineHeight * lines;
    this.boxBtn.y = oneLine.buttonY + (lineHeight / 2) * (lines - 1);
    this.txtName.text = shop.shop_name;
    this.txtLimit.text = shop.max_buy_num > 0 ? `限购 ${shop.buy_num}/${shop.max_buy_num}` : '';
    this.showPlaces(shop);
    this.showPrice(shop);
  }

  private showPlaces({ shop_id, grid_num, rewards: [reward] }: p_option_act_shop): void {
    this.places.array = CornucopiaDataCenter.instance.placesOf(shop_id);
    this.gift.visible = reward !== undefined;
    if (!reward) return;
    this.gift.SetItemData(reward.type_id, reward.num);
    const [column, line] = [grid_num % perLine, Math.floor(grid_num / perLine)];
    this.gift.pos(this.boxReward.x + column * step.x, this.boxReward.y + line * step.y);
  }

  private showPrice({ shop_id, price_type, price, buy_num, max_buy_num }: p_option_act_shop): void {
    const isForMoney = price_type === PaymentItemVO.YUAN;
    const isEnough = has(price_type, price);
    this.boxCost.visible = !isForMoney;
    this.imgGoods.skin = isForMoney ? '' : UrlConfig.getGoodsIconByTypeId(price_type);
    this.txtCost.text = String(price);
    this.txtCost.color = isEnough ? textColor.onPaper : textColor.bad;
    this.txtMoney.text = isForMoney ? `${price}元` : '';
    const isFilled = CornucopiaDataCenter.instance.checkShopIsBuy(shop_id);
    this.btnCost.label = isFilled ? '购买' : '前往选购';
    // A `max_buy_num` of 0 means no limit, so such a pack never counts as sold out.
    const isSold = max_buy_num > 0 && buy_num >= max_buy_num;
    // Open to everybody while places are empty: what goes into them can be chosen without a coin.
    this.btnCost.gray = isSold || (isFilled && !isForMoney && !isEnough);
  }
}
