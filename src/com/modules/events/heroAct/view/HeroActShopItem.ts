/*
 * Shows one pack of the shop with its contents, limit and price, and starts the purchase on a tap.
 * UpdateItem keeps the pack for the button's handler, which passes it on to buyPack with the name
 * as the row shows it. Price and currency are left to the shared payment helpers.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { buyPack } from '#modules/shop/payment/buyPack';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { priceText, showCurrency } from '#modules/shop/payment/packPrice';
import { HeroActShopItemUI } from '#res/heroAct/HeroActShopItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';

/** A pack of the activity: free ones call, others cost money or an item. */
export class HeroActShopItem extends HeroActShopItemUI {
  private pack!: PaymentItemVO;
  private contents!: UIGoodsListViewH;

  protected override initUI(): void {
    this.contents = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.86);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => {
      // The end is checked at the tap, as a row may still be on the screen when the shop's time
      // runs out.
      if (HeroActDataCenter.instance.isShopTimeEnd) TipsUtil.showTips('活动已结束');
      else buyPack(this.pack, this.txtName.text);
    });
  }

  UpdateItem({ data: pack }: UIListItemData<PaymentItemVO>): void {
    this.pack = pack;
    const { item_id, item_list, buy_num, max_buy_num, isOnSale } = pack;
    this.txtName.text = ConfigManager.cfg_payment_shop_itemCache.get(item_id)?.item_name ?? '';
    // A maximum of 0 or less means no limit, and then no text is shown. One bought out of 3 gives
    // "限购：1/3".
    this.txtLimit.text = max_buy_num > 0 ? `限购：${buy_num}/${max_buy_num}` : '';
    this.contents.array = GoodsVO.GetPItemToVos(item_list);
    // A pack that isn't on sale shows the words for sold out instead of a price, and the next line
    // disables its button.
    this.btnBuy.label = isOnSale ? priceText(pack) : '已售罄';
    this.btnBuy.disabled = !isOnSale;
    showCurrency(this.btnBuy, this.imgCost, pack);
    this.SetRedPoint(this.btnBuy, pack.isFree, this.btnBuy.width - 20, 0);
  }
}
