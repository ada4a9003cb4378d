/*
 * Draws one pack of the activity's shop and sends the order for it. UpdateItem keeps the pack it
 * was given, and the buy button later orders that one by its key and item_id. The price decides
 * how the button looks: free, in money, or in an item.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { HeroActShopItemUI } from '#res/heroAct/HeroActShopItemUI';
import { TipsUtil } from '#ui/TipsUtil';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsItem } from '#widgets/GoodsItem';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { PaymentDataCenter } from '../../payment/PaymentDataCenter.ts';
import { PaymentItemVO } from '../../payment/PaymentItemVO.ts';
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
      // Asked at the tap, since a row can stay on screen past the end. While no draw has arrived
      // its end counts as 0, so the shop is over.
      if (HeroActDataCenter.instance.isShopTimeEnd) TipsUtil.showTips('活动已结束');
      else PaymentDataCenter.instance.m_payment_buy_tos(this.pack.key, this.pack.item_id);
    });
  }

  UpdateItem({ data: pack }: UIListItemData<PaymentItemVO>): void {
    this.pack = pack;
    const { item_id, item_list, buy_num, max_buy_num, price, price_type, isCanBuy } = pack;
    this.txtName.text = ConfigManager.cfg_payment_shop_itemCache.get(item_id)?.item_name ?? '';
    this.txtLimit.text = `限购：${buy_num}/${max_buy_num}`;
    this.contents.array = GoodsVO.GetPItemToVos(item_list);
    // Here price_type is itself the type id of the item to pay with, so it gives the icon. A free,
    // sold-out or money pack gets none.
    const isForItems = isCanBuy && price > 0 && price_type !== PaymentItemVO.YUAN;
    this.btnBuy.label = isCanBuy ? priceText(pack) : '已售罄';
    this.btnBuy.disabled = !isCanBuy;
    this.imgCost.skin = isForItems ? UrlConfig.getGoodsIconByTypeId(price_type) : '';
    // Calls only while a free pack can still be taken; the point sits 20 left of the button's
    // right edge.
    this.SetRedPoint(this.btnBuy, isCanBuy && price === 0, this.btnBuy.width - 20, 0);
  }
}

function priceText({ price, price_type }: PaymentItemVO): string {
  // Has to come before the currency: a free pack priced in money would otherwise read "0元". A
  // price of 6 gives "6元" in money and plain "6" in items.
  if (price === 0) return '免 费';
  return price_type === PaymentItemVO.YUAN ? `${price}元` : String(price);
}
