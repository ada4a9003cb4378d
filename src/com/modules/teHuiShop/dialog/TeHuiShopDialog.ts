/*
 * A shop with a weekly and a monthly page, whose packs come from the payment shops of the welfare
 * module. Opening picks a tab, the tab asks the server for its shop, and the page draws itself
 * from what PaymentDataCenter then holds. The dialog also remembers the panel that led here and
 * returns to it, but only when it is closed as a dialog and not pushed aside by something else.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { Dialog } from '#engine/ui/Dialog';
import { TeHuiShopDialogUI } from '#res/teHuiShop/TeHuiShopDialogUI';
import { GameUtil } from '#ui/GameUtil';
import { UITab } from '#ui/UITab';
import type { UITabData } from '#ui/UITabData';
import { type ImageTabItem, pictureTabs } from '#widgets/ImageTabItem';
import { PaymentDataCenter } from '../../payment/PaymentDataCenter.ts';
import { WelfareDataCenter } from '../../welfare/WelfareDataCenter.ts';
import { TeHuiShopConst } from '../TeHuiShopConst.ts';
import { WelfareGiftByTimeView } from '../view/WelfareGiftByTimeView.ts';

export interface TeHuiShopParam {
  /**
   * A page from TeHuiShopConst; without it the weekly one opens.
   */
  readonly child_id?: number;
  /** The panel from which the player came: who closes the shop is back there. */
  readonly close_back_id?: number;
}

declare module '#core/EventData' {
  interface EventData {
    OPEN_TE_HUI_SHOP_DIALOG: TeHuiShopParam | null;
  }
}

const { TE_HUI_SHOP } = PanelEventConstants;
const { KEY_WEEK_ACT, KEY_MONTH_ACT } = TeHuiShopConst;
const { KEY_WELFARE_WEEK, KEY_WELFARE_MONTH } = WelfareDataCenter;

/** Packs that come back each week or month. */
export class TeHuiShopDialog extends TeHuiShopDialogUI {
  private tabs!: UITab<ImageTabItem>;
  private backTo!: number;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    // Cleared for a new opening; 0 means that there is no panel to go back to.
    this.backTo = 0;
  }

  protected override initUI(): void {
    this.tabs = pictureTabs(this, this.onTab);
    const month = packTab(KEY_MONTH_ACT, '每月特惠', KEY_WELFARE_MONTH, 142);
    // With this flag the weekly page is left out, and the monthly one stands at index 0.
    this.tabs.array = GlobalConfig.is_ios_shenhe
      ? [month]
      : [packTab(KEY_WEEK_ACT, '每周特惠', KEY_WELFARE_WEEK, 141), month];
  }

  override onOpen(param: TeHuiShopParam | null): void {
    this.backTo = param?.close_back_id ?? 0;
    // Without a parameter this hands on undefined, which lets the default page of goTo take hold;
    // null would not.
    this.goTo(param?.child_id);
  }

  /** Also while it is open. */
  goTo(page = KEY_WEEK_ACT as number): void {
    // A negative index, for a page that isn't among the tabs, becomes 0: the first tab is shown
    // instead.
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(page));
  }

  /**
   * The tab's data is the number of its shop. It is asked for at each change of tab, so the page
   * shows the server's present state.
   */
  private onTab({ data: shop }: UITabData<number>): void {
    PaymentDataCenter.instance.m_payment_shop_info_tos(shop);
  }

  /** Fights and other tabs close it as well: they lead elsewhere. */
  override close(type?: string): void {
    // Closed first, so that the panel opened next doesn't meet this one. Any type other than
    // Dialog.CLOSE leads nowhere.
    super.close(type);
    if (type === Dialog.CLOSE && this.backTo > 0) GameUtil.gotoSystemPanelById(this.backTo);
  }
}

/** The dot is the one of the shop behind the page. */
const packTab = (id: number, name: string, shop: number, icon: number) =>
  UITab.GetItemData(
    id,
    name,
    shop,
    WelfareGiftByTimeView,
    `${UrlConfig.TAB_ICON_RES_URL}${icon}.png`,
    TE_HUI_SHOP,
    shop,
  );
