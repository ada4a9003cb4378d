/*
 * Lists the goods of the activity's own shop. `onOpen` asks the server for them and draws those
 * already known; `Refresh` draws the list again from `ShopDataCenter`.
 */
import { OtherShopItem } from '#modules/shop/shop/OtherShopItem';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { CityActShopViewUI } from '#res/cityAct/CityActShopViewUI';
import { UIList } from '#ui/lists/UIList';

const { CITY_ACT_SHOP } = ShopVO;

/** Treasures for what patrols have brought. */
export class CityActShopView extends CityActShopViewUI {
  private goods!: UIList<OtherShopItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.itemBox, OtherShopItem);
    this.goods.SetSpace(10, 10);
    this.goods.isBoxCenter = true;
  }

  override onOpen(): void {
    ShopDataCenter.instance.m_shop_info_tos(CITY_ACT_SHOP);
    this.Refresh();
    // Comes after the list is filled and only on opening, so a later refresh doesn't throw the
    // player back to the top.
    this.goods.ScrollTo(0);
  }

  protected override Refresh(): void {
    // Until the shop is known the list is empty.
    this.goods.array = ShopDataCenter.instance.getShopVoByShopID(CITY_ACT_SHOP)?.item_list ?? [];
  }
}
