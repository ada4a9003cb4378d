/*
 * Shows a row of tabs, one for each shop id, and below it the goods of the chosen shop with the
 * player's progress and currency. Choosing a tab requests that shop from the server and at once
 * draws the state held in ShopDataCenter. Title, shop ids and progress text come from protected
 * members, so a subclass can show other shops with the same layout.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { ShopRewardDialogUI } from '#res/shop/ShopRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { ShopDataCenter } from './ShopDataCenter.ts';
import { ShopVO } from './ShopVO.ts';
import { ShopRewardItem } from './view/ShopRewardItem.ts';

/** Golden equipment for players who have won enough stars in the trial tower. */
export class ShopRewardDialog extends ShopRewardDialogUI {
  private tabs!: UITab<TabPageWItem>;
  private goods!: UIList<ShopRewardItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg5.jpg`;
  }

  protected override initUI(): void {
    this.topIns.setTitle(this.title);
    this.goods = UIList.SetUIList(this, this.goodsBox, ShopRewardItem);
    this.goods.keepPlacesBy(({ goods_id }) => goods_id);
    this.goods.SetSpace(0, 8);
    // The goods list has to exist before a tab is chosen, since onTab fills and scrolls it.
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.onTab);
    this.tabs.SetTabSize(156, 60);
    this.tabs.SetSpace(6);
    this.tabs.array = this.shopIds.map((shopId) => {
      // The shop id comes back as childId of the chosen tab; a shop without a row gets an empty
      // caption.
      return UITab.GetItemData(shopId, ConfigManager.cfg_shopCache.get(shopId)?.shop_name ?? '');
    });
  }

  protected get title(): string {
    return '神装商店';
  }

  protected get shopIds(): readonly number[] {
    return ShopDataCenter.instance.getGoldEquipShopIdList();
  }

  /** The text about the player's progress, on which the goods depend. */
  protected reachedIn({ other_params }: ShopVO): string {
    return `无双试炼最佳：${other_params}星`;
  }

  /** Shows what the client knows, and asks for the newest state, as a new day may have begun. */
  private onTab(): void {
    ShopDataCenter.instance.m_shop_info_tos(this.tabs.selectData.childId);
    this.Refresh();
    // Only a change of tab returns to the top; Refresh itself leaves the scrolling alone.
    this.goods.ScrollTo(0);
  }

  private get shop(): ShopVO | null {
    return ShopDataCenter.instance.getShopVoByShopID(this.tabs.selectData.childId);
  }

  protected override Refresh(): void {
    const { shop } = this;
    this.goods.parameter = { hasWorth: shop?.shop_id === ShopVO.GOLD_EQUIP_FOUR_SHOP };
    this.goods.array = shop?.item_list ?? [];
    // Without data for the shop the list is empty and both boxes are hidden, and the lines that
    // read the shop are skipped.
    this.moneyBox.visible = this.reachedBox.visible = shop !== null;
    if (!shop) return;
    this.reachedTxt.text = this.reachedIn(shop);
    this.moneyIcon.skin = shop.costIcon;
    this.moneyTxt.text = MoneyTransformUtil.MoneyFormat(GoodsManager.instance.GetGoodsNumByItem(shop.getCostItemVO()));
  }
}
