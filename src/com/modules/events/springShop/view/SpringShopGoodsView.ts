/*
 * Lists the goods of whichever festival shop the tab passes in, so one view serves both the market
 * and the exchange. onParameter has to come before onOpen, because the request and the drawing
 * both read the stored shop. Opening asks the server for the goods and draws those already held in
 * the meantime.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { SpringShopListViewUI } from '#res/springShop/SpringShopListViewUI';
import { UIList } from '#ui/lists/UIList';
import { ActivityShopDataCenter } from '../../activity/ActivityShopDataCenter.ts';
import { ActivityShopItem } from '../../activity/ActivityShopItem.ts';
import { SpringShops } from '../SpringShopConsts.ts';

const { SPRING_SHOP_ACT: festival } = ActBigType;

/** Goods of the festival. Limits of the exchange last a day, or as long as the festival. */
class SpringShopItem extends ActivityShopItem {
  protected override get terms() {
    const { shopItem } = this;
    // Only goods of the exchange get the limit texts below; those of other shops keep the terms of
    // the ordinary activity item.
    if (shopItem.shop_id !== SpringShops.Exchange) return super.terms;
    const isDaily = shopItem.shop_type === ShopDataCenter.SHOP_TYPE_GENERAL;
    return { text: shopItem.limitDesc(isDaily ? '每日限购' : '活动限购') };
  }
}

interface Shop {
  readonly subType: number;
  readonly shopId: number;
}

/** The goods of one of the festival's shops. */
export class SpringShopGoodsView extends SpringShopListViewUI {
  private shop!: Shop;
  private goods!: UIList<SpringShopItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.listBox, SpringShopItem);
    this.goods.keepPlacesBy(({ goods_id }) => goods_id);
    this.goods.SetSpace(10, 10);
  }

  onParameter(shop: Shop): void {
    this.shop = shop;
  }

  override onOpen(): void {
    ActivityShopDataCenter.instance.activity_shop_info_tos(festival, this.shop.subType);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { subType, shopId } = this.shop;
    const goods = ActivityShopDataCenter.instance.getShopItemDataVoList(festival, subType, shopId);
    // Number turns false into 0 and true into 1, so sold-out goods go last, and the stable sort
    // keeps the order within both groups. Sorting works in place, hence the copy, which leaves the
    // array from the data centre as it was.
    this.goods.array =
      shopId === SpringShops.Exchange ? [...goods].sort((a, b) => Number(a.isSellOut) - Number(b.isSellOut)) : goods;
  }
}
