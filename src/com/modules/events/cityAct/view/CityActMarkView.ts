/*
 * Shows the merchants as tabs and the goods of the chosen one below. `Refresh` rebuilds the tabs
 * and selects one, `onMerchant` records the choice in `currId`, and `showGoods` draws from that
 * id. Public order from `CityActDataCenter` decides whether the goods or the locked notice is
 * seen.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { CityActMarkViewUI } from '#res/cityAct/CityActMarkViewUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { ActivityShopDataCenter } from '../../activity/ActivityShopDataCenter.ts';
import { ActivityShopItem } from '../../activity/ActivityShopItem.ts';
import { CityActDataCenter } from '../CityActDataCenter.ts';
import { CityActMarkTabItem } from './CityActMarkTabItem.ts';

const { CITY_ACT_MARK } = ActBigType;
const { MARK } = CityActDataCenter;

/** Merchants who come when the city is quiet enough for them. */
export class CityActMarkView extends CityActMarkViewUI {
  private merchants!: UITab<CityActMarkTabItem>;
  private goods!: UIList<ActivityShopItem>;
  /** The chosen merchant. */
  private currId!: number;

  protected override initData(): void {
    this.currId = 0;
  }

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.boxList, ActivityShopItem);
    this.goods.SetSpace(10, 10);
    this.goods.isBoxCenter = true;
    this.merchants = UITab.SetUITab(this, this.tab, CityActMarkTabItem, null, this.onMerchant, false);
    this.merchants.SetRepeat(5, 1);
    this.merchants.SetSpace(8);
    this.merchants.isBoxCenter = true;
  }

  override onOpen(): void {
    ActivityShopDataCenter.instance.activity_shop_info_tos(CITY_ACT_MARK, MARK);
    this.Refresh();
  }

  /**
   * `currId` must be set before `showGoods`, which takes the merchant from it alone.
   */
  private onMerchant({ index }: UITabData): void {
    this.currId = index;
    this.showGoods();
  }

  /** Lists the merchants. The chosen one stays chosen as long as he is there; the first to be seen is one who calls. */
  protected override Refresh(): void {
    const { instance: city } = CityActDataCenter;
    // Sorting works in place, so it is done on a copy and the shop data keeps its own order.
    const shops = [...(city.getMarkShopVo()?.shops ?? [])].sort((a, b) => a.shop_id - b.shop_id);
    // A shop without a merchant row gets an empty array, which `flatMap` drops, so no nameless tab
    // appears.
    const tabs = shops.flatMap(({ shop_id }) => {
      const merchant = city.merchantOf(shop_id);
      return merchant ? systemTab(MARK, shop_id, merchant.shop_name) : [];
    });
    this.merchants.array = tabs;
    // With no tabs there is nothing to select, and `currId` stays as it is for the next refresh.
    if (tabs.length === 0) return;
    // The merchant is found again by shop id because his place may have changed. With shops 3, 1
    // and 2 sorted to 1, 2, 3, a `currId` of 2 gives index 1. The starting value 0 matches no tab
    // as long as no shop has id 0, so the first choice falls to `callingIndex`.
    const chosen = tabs.findIndex(({ index }) => index === this.currId);
    this.merchants.selectedIndex = chosen < 0 ? this.merchants.callingIndex : chosen;
  }

  private showGoods(): void {
    const { instance: city } = CityActDataCenter;
    const isOpen = city.checkShopSecureScoreEnough(this.currId);
    this.showzero.visible = !isOpen;
    this.boxList.visible = isOpen;
    // Cleared for a locked merchant, so the goods of the one chosen before don't stay in the
    // hidden list.
    this.goods.array = isOpen
      ? ActivityShopDataCenter.instance.getShopItemDataVoList(CITY_ACT_MARK, MARK, this.currId)
      : [];
    // A missing merchant row counts as a need of 0. With a need of 300 and a public order of 120,
    // the title names 300 in the good colour and the progress reads 120/300, with 120 in the bad
    // colour.
    const need = city.merchantOf(this.currId)?.need_score ?? 0;
    const green = ColorUtil.GetColorHtml(String(need), textColor.good);
    const red = ColorUtil.GetColorHtml(String(city.data.secure_score), textColor.bad);
    this.txtTitle.innerHTML = `治安值提升至${green}时,会吸引新的商队前来哟!`;
    this.nowtxt.innerHTML = `当前进度:${red}/${need}`;
  }
}
