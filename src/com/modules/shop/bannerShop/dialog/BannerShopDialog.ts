/*
 * Lets the player choose a pack through two linked sets of tabs and buy it. Refresh fills the
 * kinds, whose choice runs showKind; that fills the prices, whose choice runs showPack, which
 * draws the pack and stores its id in itemId. The next Refresh finds the way back by that id. A
 * loop shows the time left every second and closes the dialog at the end.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import type { p_payment_shop_item } from '#core/net/sharedRecords';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil, secondsPerHour } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HandEff } from '#modules/start/guide/HandEff';
import { BannerShopDialogUI } from '#res/bannerShop/BannerShopDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { inPlaces } from '#ui/lists/inPlaces';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { BannerShopDataCenter, isSoldOut } from '../BannerShopDataCenter.ts';
import type { ShopParam } from '../bannerShopEvents.ts';

const slideMs = 500;
/**
 * Stands in for packs whose row names no poster.
 */
const usualPoster = UrlConfig.getResUIUrl('events', 'framed_heroDraw.png');

/** A sale of packs around heroes, which lasts for some hours. */
export class BannerShopDialog extends BannerShopDialogUI {
  /**
   * Each tab carries the list of its packs as data, which showKind reads; a tab in prices carries
   * a single pack.
   */
  private kinds!: UITab<TabPageWItem>;
  private prices!: UITab<TabPageWItem>;
  private rewards!: UIGoodsListViewH;
  /** The chosen pack; 0 before the first choice. */
  private itemId = 0;
  /**
   * The pack whose contents slid in last.
   */
  private shownId = 0;
  /** Where the contents of a pack stand, after they have slid in. */
  private places!: readonly (readonly [Sprite, number])[];
  /** The type of the item that the player has come for; 0 when he has looked at the packs himself. */
  private wantedType = 0;

  protected override initUI(): void {
    GuideMgr.ins.hideWhileOpen(this);
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center');
    this.rewards.SetSpace(12);
    // The resting x is read before slideIn moves anything; read later, it could be a position in
    // the middle of a slide.
    this.places = [this.mainItem, this.rewardBox].map((goods) => [goods, goods.x]);
    this.kinds = tabsIn(this, this.kindBox, this.showKind, 180);
    this.prices = tabsIn(this, this.priceBox, this.showPack, 130);
  }

  protected override addClick(): void {
    // Pressing is enough, so dragging the rewards ends the pointing as well as a tap does.
    for (const goods of [this.mainItem, this.rewardBox]) goods.on(EventType.MOUSE_DOWN, this, this.forgetWanted);
    this.addOnClick(this, this.btnBuy, () => BannerShopDataCenter.instance.requestBuyItem(this.itemId));
  }

  override onOpen(param: ShopParam): void {
    // Must be set before the search below, since isWanted reads it.
    this.wantedType = param?.type_id ?? 0;
    const packs = [...BannerShopDataCenter.instance.getSplitShopDataMap().values()].flat();
    const hasWanted = (pack: p_payment_shop_item) => pack.item_list.some(({ type_id }) => this.isWanted(type_id));
    // Sold out packs are passed over even if they contain the wanted item. Without a match the id
    // is 0, and Refresh chooses the kind.
    this.itemId = packs.find((pack) => !isSoldOut(pack) && hasWanted(pack))?.item_id ?? 0;
    this.timer.loop(1000, this, this.showTime);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { instance: shop } = BannerShopDataCenter;
    if (!shop.hasShopData()) {
      TipsUtil.showTips('活动已结束');
      this.close();
      return;
    }
    this.showTime();
    // showTime closes the dialog once the time is up, and the tabs of a destroyed dialog must not
    // be filled.
    if (this.destroyed) return;
    const packs = [...shop.getSplitShopDataMap()];
    const chosen = packs.findIndex(([, list]) => list.some(({ item_id }) => item_id === this.itemId));
    this.kinds.array = packs.map(([kind, list]) =>
      UITab.GetItemData(kind, ConfigManager.cfg_banner_shopTabNameCache.get(kind) ?? '', list),
    );
    const onSale = packs.findIndex(([, list]) => !list.every(isSoldOut));
    // The kind of the chosen pack wins, even if it is sold out. Otherwise the first kind with a
    // pack left is taken: chosen -1 and onSale 2 give 2. With everything sold out both are -1,
    // which becomes 0.
    this.kinds.selectedIndex = Math.max(0, chosen < 0 ? onSale : chosen);
  }

  /** Whether an item is the one that the player has come for, or may be chosen from it if that is a box. */
  private isWanted(typeId: number): boolean {
    const { wantedType } = this;
    return typeId === wantedType || GoodsDataCenter.instance.GetSelectBoxList2(wantedType).includes(typeId);
  }

  /** Shows the packs of the chosen kind: the cheapest first, sold out ones last. One that is bought now stays there. */
  private showKind(): void {
    // The old tabs are read before the array is replaced, because inPlaces needs the order that
    // the player has in view.
    const shown = [...this.prices.array.values()].map(({ data }) => data as p_payment_shop_item);
    // Sorts a copy, so the list in the tab's data keeps its order. Sold out counts as 1 and on
    // sale as 0, and the price decides only between equals: 30 sold out, 98 and 6 become 6, 98,
    // 30.
    const packs = [...((this.kinds.selectData.data as p_payment_shop_item[] | null) ?? [])].sort(
      (a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)) || a.price - b.price,
    );
    this.prices.array = inPlaces(shown, packs, ({ item_id }) => item_id).map((pack) =>
      UITab.GetItemData(pack.item_id, `${pack.price}元`, pack),
    );
    // After a change of kind the chosen id isn't among these packs, and the first tab is taken.
    const chosen = Math.max(0, this.prices.getIdToIndex(this.itemId));
    this.prices.selectedIndex = chosen;
    this.prices.ScrollTo(0);
    this.prices.bringIntoView(chosen);
  }

  private showPack(): void {
    const pack = this.prices.selectData.data as p_payment_shop_item | null;
    const row = ConfigManager.cfg_banner_shopCache.get(pack?.item_id ?? 0);
    // Without a pack or its row the former contents stay, and itemId keeps its value.
    if (!pack || !row) return;
    this.itemId = pack.item_id;
    const hasPoster = row.ad_img !== '' && row.ad_img !== '0';
    this.posterImg.skin = hasPoster ? UrlConfig.getResUIUrl('bannerShop', `${row.ad_img}.png`) : usualPoster;
    this.packTxt.text = row.goods_name;
    this.goldTxt.text = String(GameValues.gold(row.show_gold));
    this.rebateTxt.text = `返利${row.discount}%`;
    // The first item of the pack gets the large place, and the rest go to the list.
    const [main, ...others] = GoodsVO.GetPItemToVos(pack.item_list);
    if (main) this.mainItem.SetData(main);
    this.rewards.array = others;
    this.btnBuy.label = isSoldOut(pack) ? '已售罄' : `${pack.price}元`;
    this.btnBuy.disabled = this.soldImg.visible = isSoldOut(pack);
    // Runs later because it asks the list for its cells, right after the list got new data. It
    // stands before the return below, so the hands are also renewed when the same pack is redrawn.
    this.callLater(this.pointAtWanted);
    // An update of the same pack ends here: after a purchase the button changes to sold out, while
    // the goods neither slide nor scroll.
    if (this.shownId === pack.item_id) return;
    this.shownId = pack.item_id;
    this.slideIn();
    this.rewards.ScrollTo(0);
    // If no other item is wanted, the -1 becomes 0 and the list stays at its start.
    this.rewards.bringIntoView(
      Math.max(
        0,
        others.findIndex(({ typeId }) => this.isWanted(typeId)),
      ),
    );
  }

  /** Lets the contents of another pack slide in from the right. */
  private slideIn(): void {
    for (const [goods, x] of this.places) {
      // Stops a slide that is still running; otherwise two tweens would set the same x when packs
      // are changed within slideMs.
      Tween.clearAll(goods);
      goods.x = this.width;
      Tween.to(goods, { x }, slideMs, { ease: ease.backOut });
    }
  }

  /** Points at the item that the player has come for, until he touches the contents himself. */
  private pointAtWanted(): void {
    const cells = [this.mainItem, ...[...this.rewards.array.keys()].map((place) => this.rewards.GetItem(place))];
    for (const cell of cells) {
      // Hands are removed as well as added, since a cell may have shown the wanted item for the
      // former pack.
      if (cell?.goodsVo && this.isWanted(cell.goodsVo.typeId)) HandEff.addEff(cell);
      else if (cell) HandEff.removeEff(cell);
    }
  }

  private forgetWanted(): void {
    this.wantedType = 0;
    // Clears the hands at once instead of at the next redraw.
    this.pointAtWanted();
  }

  private showTime(): void {
    const left = secondsUntil(BannerShopDataCenter.instance.info?.end_time ?? 0);
    // Full hours are rounded down but never below one: two and a half hours give 2, and twenty
    // minutes give 1.
    const hours = Math.max(1, Math.floor(left / secondsPerHour));
    this.timeTxt.text = `欲购从速，本将军只停留${hours}个小时　${DateUtil.GetHMS(left)}`;
    if (left > 0) return;
    TipsUtil.showTips('活动已结束');
    this.close();
  }

  protected override onClose(): void {
    // The controller's offer registers the dialog under this same command, so closing takes that
    // entry back.
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_BANNER_SHOP_DIALOG);
  }
}

/**
 * Sets up kinds and prices alike, four tabs in a row. The height comes from the box, and only
 * width, box and callback differ.
 */
function tabsIn(dialog: BannerShopDialog, box: BannerShopDialog['kindBox'], onTab: () => void, width: number) {
  const tabs = UITab.SetUITab(dialog, box, TabPageWItem, null, onTab, false);
  tabs.SetRepeat(4, 1);
  tabs.SetSpace(8);
  tabs.SetTabSize(width, box.height);
  tabs.isBoxCenter = true;
  return tabs;
}
