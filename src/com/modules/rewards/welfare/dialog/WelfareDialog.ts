/*
 * Builds the welfare tabs afresh on each opening and then selects a page, by default the sign-in.
 * Tabs that `SystemAccess` reports as closed are left out, so positions differ between players and
 * callers name a page by its id. The views start with stored data, and for the sign-in and the
 * month cards a change of tab also sends a request.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { WelfarePanelUI } from '#res/welfare/WelfarePanelUI';
import { type ImageTabItem, pictureTab, pictureTabs } from '#ui/tabs/ImageTabItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { ExchangeCDKEYView } from '../view/ExchangeCDKEYView.ts';
import { SpecialFundsView } from '../view/SpecialFundsView.ts';
import { TimeActBaiChouView } from '../view/TimeActBaiChouView.ts';
import { WelfareCardView } from '../view/WelfareCardView.ts';
import { type WelfareParam, WelfareSignInView } from '../view/WelfareSignInView.ts';
import { WelfareDataCenter } from '../WelfareDataCenter.ts';
import { welfareHooks } from '../welfareHooks.ts';

const { WELFARE } = PanelEventConstants;
const { KEY_WELFARE_SIGN, KEY_WELFARE_CDKEY, KEY_WELFARE_CARD, found128, found328, BAI_CHOU, CROSS_TEAM } =
  WelfareConst;

/** The rewards for coming back, on several pages. */
export class WelfareDialog extends WelfarePanelUI {
  private tabs!: UITab<ImageTabItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.WELFARE_RES, UrlConfig.FUNDS_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = pictureTabs(this, this.onTab);
  }

  /**
   * The tabs come first, as `goTo` looks for the page among them. The param is also handed to the
   * sign-in page as its data.
   */
  override onOpen(param: WelfareParam | null): void {
    this.tabs.array = tabsWith(param);
    this.goTo(param?.child_id);
  }

  /** Shows a page. Also called while the dialog is open, as from a month fund to the cards. */
  goTo(page: number = KEY_WELFARE_SIGN): void {
    // Turns the id into a position in the filtered list. With all tabs open BAI_CHOU is at index
    // 2, but if the CDKEY tab is closed it moves to 1.
    this.tabs.selectedIndex = this.tabs.getIdToIndex(page);
    this.tabs.ScrollTo(this.tabs.selectedIndex);
  }

  /** Asks for the newest state of the page, which has opened with what the client knows. */
  private onTab({ childId }: UITabData): void {
    // The other pages send nothing from here.
    if (childId === KEY_WELFARE_SIGN) WelfareDataCenter.instance.m_fuli_sign_info_tos();
    if (childId === KEY_WELFARE_CARD) WelfareDataCenter.instance.m_fuli_yueka_info_tos();
  }
}

/**
 * The id is also part of the picture's file name, so a further fund needs an image named after its
 * tab id.
 */
const fundTab = (id: number, name: string, fundType: number) =>
  UITab.GetItemData(id, name, fundType, SpecialFundsView, `specialFunds/button_${id}.png`, WELFARE);

/**
 * The order here is the order on screen. The paid pages stand before the last tab and are added
 * only where recharging is shown.
 */
function tabsWith(param: WelfareParam | null): UITabData[] {
  const forMoney = [
    fundTab(found128, '月基金98', PaymentDataCenter.FUND_TYPE_1),
    fundTab(found328, '月基金198', PaymentDataCenter.FUND_TYPE_2),
    pictureTab(KEY_WELFARE_CARD, '超值月卡', null, WelfareCardView, 140, WELFARE),
  ];
  const tabs = [
    pictureTab(KEY_WELFARE_SIGN, '每日签到', param, WelfareSignInView, 139, WELFARE),
    pictureTab(KEY_WELFARE_CDKEY, 'CDKEY', null, ExchangeCDKEYView, 150, WELFARE),
    pictureTab(BAI_CHOU, '每日百抽', null, TimeActBaiChouView, 194, WELFARE),
    ...(GlobalConfig.showRecharge ? forMoney : []),
    pictureTab(CROSS_TEAM, '魔将首通', null, welfareHooks.firstPassPage(), 156, WELFARE),
  ];
  // Applies to the paid pages too: they need both `showRecharge` and an open system.
  return tabs.filter(({ childId }) => SystemAccess.isOpen(WELFARE, childId));
}
