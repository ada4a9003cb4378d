/*
 * Shows one shop by itself, together with the player's stock of its currency. `onOpen` looks up
 * the shop's row and opens `front` with a single tab; after that the money box and both buttons
 * take the shop from `front`. Data may arrive later than the dialog, so `front.shop` is checked
 * for null wherever it is used.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { OtherShopPanelUI } from '#res/shop/OtherShopPanelUI';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ShopDataCenter } from '../ShopDataCenter.ts';

const tabIcon = 'shop/tab_{0}.png';

/** A single shop. */
export class ShopShowDialog extends OtherShopPanelUI {
  readonly isLeftForItems = true;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg5.jpg`;
    this.isPaidHere = true;
  }

  protected override initUI(): void {
    this.front.isFootUsed = true;
    this.front.on(EventType.CHANGE, this, this.drawAnew);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.front.resetBtn, this.refreshGoods, EventType.CLICK, null, 1000);
    // The shop is looked up at the tap and not when the listener is added, because `onOpen`
    // decides which one it is; without a shop the id is 0.
    this.addOnClick(this, this.btnMoneyAdd, () => TipsUtil.ShowPathTypeIdToTips(this.front.shop?.costTypeId ?? 0));
  }

  override onOpen(shopId: unknown): void {
    const row = ConfigManager.cfg_shopCache.get(Number(shopId));
    // An id that the config doesn't know, such as 0, closes the dialog before `front` gets any
    // tab.
    if (!row) {
      this.close();
      return;
    }
    const icon = StringUtil.Format(tabIcon, row.shop_id);
    this.front.open([UITab.GetItemData(row.shop_id, row.shop_name, [row], null, icon)]);
  }

  /** Another shop, or the same with other goods. */
  protected override Refresh(): void {
    // `showMoney` returns early without a shop and leaves icon and text as they were, so the box
    // has to be hidden then.
    this.moneyBox.visible = this.front.shop !== null;
    this.showMoney();
  }

  protected showMoney(): void {
    const { shop } = this.front;
    if (!shop) return;
    this.moneyIcon.skin = shop.costIcon;
    this.moneyTxt.text = MoneyTransformUtil.MoneyFormat(GoodsManager.instance.GetGoodsNumByItem(shop.getCostItemVO()));
  }

  protected refreshGoods(): void {
    ShopDataCenter.instance.m_shop_reset_tos(this.front.shopId);
  }

  override getShowItemID1(): number {
    return this.front.currencies[0];
  }

  override getShowItemID2(): number {
    return this.front.currencies[1];
  }
}
