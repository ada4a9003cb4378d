/*
 * Lists the goods of one shop of an activity, with a line telling how much the player owns of the
 * currencies they cost. Setting the parameters requests the shop from the server; Refresh only
 * reads what ActivityShopDataCenter has stored, and a subclass picks the shop through shopId.
 * While nothing is stored for the activity, the list is empty and the end time is 0.
 */
import { GameConst } from '#core/constants/GameConst';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { StringUtil } from '#core/util/StringUtil';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { LimitTimeActivityViewUI } from '#res/timeActivity/LimitTimeActivityViewUI';
import { UIList } from '#ui/lists/UIList';
import { ActivityPage } from '../timeActivity/ActivityPage.ts';
import { showPoster } from '../timeActivity/showPoster.ts';
import { ActivityShopDataCenter } from './ActivityShopDataCenter.ts';
import { ActivityShopItem } from './ActivityShopItem.ts';

/** A page that sells the goods of its activity. */
export abstract class ActivityGoodsPage extends ActivityPage(LimitTimeActivityViewUI) {
  private goods!: UIList<ActivityShopItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.boxList, ActivityShopItem);
    this.goods.SetSpace(10, 10);
    this.goods.isBoxCenter = true;
  }

  /** The id of the shop that the page shows, among those of its activity. */
  protected abstract get shopId(): number;

  /**
   * The order matters: the parameters come as subType, bigType, while the request and the getters
   * of the data center take bigType first.
   */
  override onParameter(subType: number, bigType: number): void {
    super.onParameter(subType, bigType);
    showPoster(this, subType);
    ActivityShopDataCenter.instance.activity_shop_info_tos(this.bigType, this.subType);
  }

  protected override get endTime(): number {
    return ActivityShopDataCenter.instance.getEndTime(this.bigType, this.subType);
  }

  protected override Refresh(): void {
    super.Refresh();
    const goods = ActivityShopDataCenter.instance.getShopItemDataVoList(this.bigType, this.subType, this.shopId);
    this.goods.array = goods;
    this.htmlDesc.innerHTML = `限量兑换${ownedFor(goods)}`;
  }
}

/** Currencies whose amounts stand at the top of the hub anyway. */
const shownAbove: readonly number[] = [GameConst.ITEM_TYPE_SILVER, GameConst.ITEM_TYPE_GOLD];

/** How much players have of everything else that the goods cost, in words. */
function ownedFor(goods: readonly ShopItemDataVO[]): string {
  const priced = goods.filter(({ info, costItemId }) => {
    // Leaves out free goods and those without a cost item, besides the currencies shown above.
    return info.price > 0 && costItemId > 0 && !shownAbove.includes(costItemId);
  });
  // The map keeps one entry per currency: goods costing items 7, 7 and 9 give two entries, in the
  // order in which the currencies first appear.
  const currencies = [...new Map(priced.map((one) => [one.costItemId, one])).values()];
  const owned = currencies.map(({ costIcon, costItemNum }) => {
    const amount = ColorUtil.GetColorHtml(StringUtil.numberToString(costItemNum), ColorUtil.FONT_GREEN);
    return `${HtmlUtil.GetHtmlImg(costIcon, 32, 32)}${amount}`;
  });
  // The text starts with a comma because it continues the phrase in htmlDesc; with no currency to
  // name, that phrase stands alone.
  return owned.length > 0 ? `，现有${owned.join(' ')}` : '';
}
