import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send } from '#core/net/send';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ShopBuyTipDialogUI } from '#res/shop/ShopBuyTipDialogUI';
import { ShopDataCenter } from '../ShopDataCenter.ts';
import { isDiscount, type ShopItemDataVO } from '../ShopItemDataVO.ts';
import { shopHooks } from '../shopHooks.ts';

const { ITEM_TYPE_GOLD, ITEM_TYPE_SILVER } = GameConst;

/** The number that the button "most" chooses when the shop sets no limit. */
const manyPieces = 100;

/** Asks how many pieces the player wants. The dialog closes with the answer to his purchase. */
export class ShopBuyTipDialog extends ShopBuyTipDialogUI {
  /** The player has pressed "buy" in this dialog. Earlier answers belong to purchases of other goods. */
  private static isOrdered = false;
  protected shopItem!: ShopItemDataVO;

  protected override initData(): void {
    this.isChangeTopGoodsShow = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, this.onBuy);
    this.countBox.on(EventType.CHANGE, this, this.Refresh);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SHOP_BUY_TOC, this, () => {
      if (ShopBuyTipDialog.isOrdered) this.close();
    });
  }

  override onOpen(goods: ShopItemDataVO): void {
    ShopBuyTipDialog.isOrdered = false;
    this.shopItem = goods;
    const { item_id, item_num } = goods.info;
    const vo = GoodsVO.GetVoByTypeId(item_id, item_num);
    this.goodsItem.SetData(vo);
    this.nameTxt.text = vo.name;
    this.nameTxt.color = ColorUtil.qualityOnPicture(vo.color);
    this.unitIcon.skin = this.totalIcon.skin = goods.costIcon;
    this.unitDebris.visible = this.totalDebris.visible = goods.isDebris;
    this.Refresh();
  }

  /** Takes over the newest state of the goods, as a new day brings a new limit. */
  protected override Refresh(): void {
    const { shopItem } = this;
    const isOfActivity = shopItem.big_type > 0;
    const goods = isOfActivity ? shopHooks.latestOfActivity(shopItem) : ShopDataCenter.instance.latest(shopItem);
    const { item_id, buy_num } = shopItem.info;
    // Other goods may have come to this place. Or a purchase has been made whose answer was lost with the line, and the
    // next piece costs more.
    if (!goods || goods.info.item_id !== item_id || goods.info.buy_num > buy_num) this.close();
    else {
      this.shopItem = goods;
      this.showPrices();
    }
  }

  /** Beside the sum stands the price of the last piece. */
  private showPrices(): void {
    const { shopItem: goods, countBox } = this;
    this.limitCount();
    const discount = goods.getDiscount(countBox.count);
    this.unitTxt.text = StringUtil.numberToString(goods.getShowPrice(countBox.count), 0, 6);
    this.totalTxt.text = StringUtil.numberToString(goods.getTotalPrice(countBox.count), 0, 6);
    this.discountView.visible = isDiscount(discount);
    this.discountView.setZhekou(discount);
  }

  /** Sets the largest number. It is at least one, as the server tells what is missing if the player can't pay. */
  private limitCount(): void {
    const { shopItem: goods, countBox } = this;
    const { max_buy_num, buy_num } = goods.info;
    const left = max_buy_num > 0 ? max_buy_num - buy_num : Number.MAX_SAFE_INTEGER;
    this.limitTxt.text = max_buy_num > 0 ? `最多可购买${left}个` : '';
    const most = Math.max(1, Math.min(left, goods.countFor(goods.costItemNum)));
    countBox.setRange(most, countBox.count, max_buy_num > 0 ? most : Math.min(most, manyPieces));
  }

  protected onBuy(): void {
    ShopBuyTipDialog.isOrdered = true;
    send(this.shopItem.purchaseOf(this.countBox.count));
  }

  override getShowItemID1(): number {
    const { costItemId } = this.shopItem;
    return costItemId > 0 && costItemId !== ITEM_TYPE_GOLD ? costItemId : ITEM_TYPE_SILVER;
  }
}
