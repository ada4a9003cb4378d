import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { GameValues } from '#core/GameValues';
import { EventType } from '#engine/core/EventType';
import { ShopFrontUI } from '#res/shop/ShopFrontUI';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { placeToOpen } from '#ui/dialogs/placeToOpen';
import { UIList } from '#ui/lists/UIList';
import { ImageTabItem } from '#ui/tabs/ImageTabItem';
import { systemTab } from '#ui/tabs/systemTab';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { OtherShopItem, showGoods } from '../OtherShopItem.ts';
import { ShopDataCenter } from '../ShopDataCenter.ts';
import { dailyCurrencies, type ShopVO } from '../ShopVO.ts';
import { shopHooks } from '../shopHooks.ts';
import { ShopIds } from '../shopKinds.ts';
import { ShopSubTabItem } from './ShopSubTabItem.ts';

type ShopRow = ConfigManager.cfg_shop;

const { GROUP_RANDOM_BOSS_SHOP } = ShopIds;

/** The space below the shelf, with and without buttons there. */
const foot = { used: 72, free: 12 };
/** How far from the right edge the tabs of neighbouring shops end, without and with the button for other goods. */
const shopsEnd = { alone: 12, besideReset: 256 };
const shelfEdge = 12;

/**
 * What all panels of shops have in common: tabs with pictures, each for one shop or several that stand together, and the
 * goods of the chosen shop. Raises `EventType.CHANGE` when it shows another shop, or the same one anew.
 */
export class ShopFront extends ShopFrontUI {
  shopId!: number;
  /** The panel that contains the front has a part of its own below the shelf. */
  isFootUsed!: boolean;
  private tabs!: UITab<ImageTabItem>;
  private shops!: UITab<ShopSubTabItem>;
  private goods!: UIList<OtherShopItem>;
  /** The shop that the player has come for. */
  private wanted!: number;
  /** The shops that have been asked for since the panel opened. */
  private asked!: Set<number>;

  protected override initData(): void {
    this.shopId = this.wanted = 0;
    this.isFootUsed = false;
    this.asked = new Set();
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, ImageTabItem, null, this.onTab, false);
    this.tabs.SetSpace(-16);
    this.tabs.bindSlideSprite(this.btnLeft, this.btnRight, 416);
    this.shops = UITab.SetUITab(this, this.shopTabBox, ShopSubTabItem, null, this.onShop, false);
    this.shops.SetSpace(8);
    this.goods = UIList.SetUIList(this, this.goodsBox, OtherShopItem);
    this.goods.keepPlacesBy(({ goods_id }) => goods_id);
    this.goods.SetSpace(12, 8);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SHOP_INFO, this, (shopId: number) => {
      if (shopId === this.shopId) this.draw();
    });
  }

  get shop(): ShopVO | null {
    return ShopDataCenter.instance.getShopVoByShopID(this.shopId);
  }

  /** Opens a shop, or the first one. Goods of the type `typeId` are lit, as the player has come to buy them. */
  open(tabs: readonly UITabData<readonly ShopRow[]>[], shopId = 0, typeId = 0): void {
    this.wanted = shopId;
    this.goods.parameter = { get_type_id: typeId };
    this.tabs.array = tabs;
    this.tabs.selectedIndex = placeToOpen(tabs, ({ data }) => data.some(({ shop_id }) => shop_id === shopId));
    this.tabs.ScrollTo(this.tabs.selectedIndex);
  }

  private onTab({ data, eventId }: UITabData<readonly ShopRow[]>): void {
    const shops = data.map(({ shop_id, shop_name }) => systemTab(eventId, shop_id, shop_name));
    this.shops.array = shops;
    this.shopTabBox.visible = data.length > 1;
    this.shops.selectedIndex = placeToOpen(shops, ({ childId }) => childId === this.wanted);
  }

  /** Shows what the client knows of the shop, and asks for its newest state. */
  private onShop({ childId: shopId }: UITabData): void {
    if (shopId === this.shopId) return;
    this.shopId = shopId;
    this.ask();
    this.draw();
  }

  private ask(): void {
    const { shopId } = this;
    if (this.asked.has(shopId)) return;
    this.asked.add(shopId);
    // Some goods are only for the best of the legion: the player's place has to be known before they come.
    const { group } = ConfigManager.cfg_shopCache.get(shopId) ?? {};
    if (group === GROUP_RANDOM_BOSS_SHOP) shopHooks.askForRank(RankKeys.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE);
    ShopDataCenter.instance.m_shop_info_tos(shopId);
  }

  private draw(): void {
    const { shop } = this;
    const desc = ConfigManager.cfg_shopCache.get(this.shopId)?.desc ?? '';
    this.speech.visible = desc !== '';
    this.descTxt.innerHTML = desc;
    this.showReset(shop);
    this.shopTabBox.right = this.resetBtn.visible ? shopsEnd.besideReset : shopsEnd.alone;
    this.event(EventType.CHANGE);
    const bottom = this.isFootUsed || this.resetBtn.visible || this.shopTabBox.visible ? foot.used : foot.free;
    this.shelf.bottom = bottom;
    this.goodsBox.bottom = bottom + shelfEdge;
    showGoods(this.goods, shop?.isOpen ? shop.item_list : []);
    BaseDialog.refreshShowItem();
  }

  private showReset(shop: ShopVO | null): void {
    // Before the goods are known, there is nothing to exchange.
    this.resetBtn.visible = shop?.isOpen === true && shop.reset_cost_type !== 0;
    if (!shop) return;
    const { reset_price, free_reset_times } = shop;
    this.resetBtn.disabled = reset_price === 0 && free_reset_times <= 0;
    this.resetIcon.visible = free_reset_times <= 0 && reset_price > 0;
    this.resetIcon.skin = shop.resetCostIcon;
    this.resetTxt.text = resetText(shop);
  }

  /** The two currencies whose amounts the main screen shows above the panel. */
  get currencies(): readonly [number, number] {
    return this.shop?.currencies ?? dailyCurrencies;
  }
}

function resetText(shop: ShopVO): string {
  const { free_reset_times, max_free_reset_times, luxury_times, max_luxury_times, reset_price, reset_cost_type } = shop;
  if (free_reset_times > 0) {
    return luxury_times > 0
      ? `豪华刷新 (${luxury_times}/${max_luxury_times})`
      : `免费刷新 (${free_reset_times}/${max_free_reset_times})`;
  }
  if (reset_price === 0) return '不可刷新';
  const words = ConfigManager.cfg_shop_reset_timesCache.get(shop.shop_id)?.btnName ?? '';
  return `${GameValues.gold(reset_price, reset_cost_type)}${words}`;
}
