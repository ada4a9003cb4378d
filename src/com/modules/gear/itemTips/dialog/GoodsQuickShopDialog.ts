/*
 * Puts offers to buy an item above the ways to obtain it. The base class calls `showOffers` while
 * it opens; here that asks the shop for the item's offers and leaves the box of offers as it is
 * for now. The answer comes later as an event, and only then is the list filled and its box shown
 * or hidden.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import type { m_quick_shop_info_toc } from '#modules/shop/shop/shopMessages';
import { UIList } from '#ui/lists/UIList';
import { GoodsPathBuyItem } from '../view/GoodsPathBuyItem.ts';
import { GoodsPathDialog } from './GoodsPathDialog.ts';

/** Where an item comes from that can also be bought at once: today's offers stand above the other ways. */
export class GoodsQuickShopDialog extends GoodsPathDialog {
  private offerList!: UIList<GoodsPathBuyItem>;

  protected override initUI(): void {
    super.initUI();
    this.offerList = UIList.SetUIList(this, this.offerBox, GoodsPathBuyItem);
    this.offerList.SetSpace(10);
    this.offerList.isBoxCenter = true;
  }

  protected override addEvent(): void {
    super.addEvent();
    this.addEventListener(ModuleCommand.UPDATE_QUICK_SHOP, this, this.onOffers);
  }

  protected override showOffers(): void {
    ShopDataCenter.instance.m_quick_shop_info_tos(this.goodsVo.typeId);
  }

  private onOffers({ item_id, shop_items }: m_quick_shop_info_toc): void {
    // An answer about another item is dropped, so that its offers can't be listed under the item
    // on display.
    if (item_id !== this.goodsVo.typeId) return;
    this.offerList.parameter = item_id;
    const offers = shop_items.filter(({ cost_type }) => GlobalConfig.showRecharge || cost_type !== ItemConst.COST_RMB);
    this.offerList.array = offers;
    // Where payments are switched off, some items have no offers.
    this.offers.visible = offers.length > 0;
    // Runs the base class's layout again, because the height of the window is taken from the parts
    // that hold the offers and the ways.
    this.Refresh();
  }
}
