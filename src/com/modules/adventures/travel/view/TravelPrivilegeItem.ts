/*
 * Shows one privilege pack with its title, goods and price, and starts its purchase. UpdateItem
 * keeps the pack it draws, and the buy button hands that pack and the title shown to buyPack.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { buyPack } from '#modules/shop/payment/buyPack';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { TravelPrivilegeItemUI } from '#res/travel/TravelPrivilegeItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';

const goodsScale = 0.72;

/** A pack that makes travelling easier. */
export class TravelPrivilegeItem extends TravelPrivilegeItemUI {
  private pack!: PaymentItemVO;
  private goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'center', GoodsItem, goodsScale);
  }

  protected override addClick(): void {
    // The arrow function reads pack and title only when tapped, so a row that has been refilled
    // sells what it shows now.
    this.addOnClick(this, this.btnBuy, () => buyPack(this.pack, this.lbTitle.text));
  }

  UpdateItem({ data: pack }: UIListItemData<PaymentItemVO>): void {
    const { item_id, item_list, currency, price, isCanBuy } = pack;
    this.pack = pack;
    // Without a config row the title stays empty, and buyPack then gets that empty title as well.
    this.lbTitle.text = ConfigManager.cfg_payment_shop_itemCache.get(item_id)?.item_name ?? '';
    this.goods.array = GoodsVO.GetPItemToVos(item_list);
    // Exactly one of the two is visible: the button while the pack can be bought, the picture
    // otherwise.
    this.btnBuy.visible = isCanBuy;
    this.imgBuy.visible = !isCanBuy;
    UIUtil.setPayButtonUiByPriceType(this.btnBuy, this.imgCost, this.labCost, currency, price);
  }
}
