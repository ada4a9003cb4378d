import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HandEff } from '#modules/start/guide/HandEff';
import { PaymentPanelUI } from '#res/payment/PaymentPanelUI';
import { leaveMainPlace, takeMainPlace } from '#ui/dialogs/mainPlace';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { type ImageTabItem, pictureTab, pictureTabs } from '#ui/tabs/ImageTabItem';
import type { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { ShopVO } from '../../shop/ShopVO.ts';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';
import { type PaymentParam, PaymentVO } from '../PaymentVO.ts';
import { EveryDayGiftView } from '../view/EveryDayGiftView.ts';
import { ItemShopView } from '../view/ItemShopView.ts';
import { RechargeSubView } from '../view/RechargeSubView.ts';
import { SvipView } from '../view/SvipView.ts';

const { PAYMENT, OTHER_SHOP, MENU_TAB_7 } = PanelEventConstants;
const { KEY_RECHARGE_SHOP, KEY_EVERYDAY_SHOP, KEY_SVIP_SHOP } = PaymentVO;

/** Everything that is sold for money, and the VIP levels. It can also be a tab of the main screen. */
export class PaymentDialog extends PaymentPanelUI {
  private tabs!: UITab<ImageTabItem>;
  private vipLevel = 0;

  protected override initData(): void {
    this.resName = [UrlConfig.PAYMENT_RES, UrlConfig.SHOP_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isPaidHere = true;
  }

  protected override initUI(): void {
    this.noteTxt.visible = GlobalConfig.isQQGame;
    // Leaves room for the note, which stands below the pages.
    if (this.noteTxt.visible) this.viewBox.bottom = 28;
    this.tabs = pictureTabs(this, this.showPage);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ATTR_CHANGE_VIP_LEVEL, this, this.pointAtVip);
  }

  override onOpen(param: PaymentParam | null): void {
    GuideMgr.ins.hideWhileOpen(this);
    const isTab = takeMainPlace(this, MainIconConst.TAB_RECHARGE);
    // As a tab, the panel lies below the main screen's own bar.
    this.topIns.visible = GlobalConfig.isYeGame || !isTab;
    this.goTo(isTab && !param?.child_id ? { ...param, child_id: callingPage() } : (param ?? {}));
    if (GuideConst.newVipHand) this.pointAtVip();
  }

  /** Shows the wanted page. Also called while the panel is open. */
  goTo(wish: PaymentParam): void {
    this.tabs.array = tabsWith(wish);
    this.vipLevel = (wish.grandchildId ?? 0) % 100;
    this.tabs.selectedIndex = this.tabs.getIdToIndex(wish.child_id || KEY_SVIP_SHOP);
  }

  /** Asks for the newest state of the page, which has opened with what the client knows. */
  private showPage({ childId }: UITabData): void {
    const payment = PaymentDataCenter.instance;
    payment.isOpenRedPoint(childId);
    if (childId !== KEY_SVIP_SHOP) {
      payment.m_payment_shop_info_tos(childId);
      return;
    }
    HandEff.removeEff(this.vipTab);
    payment.m_vip_info_tos();
    if (this.vipLevel > 0) this.dispatchEvent(ModuleCommand.UPDATE_VIP_SELECT, this.vipLevel);
    this.vipLevel = 0;
  }

  // ---- a new VIP level ----

  private get vipTab(): ImageTabItem | null {
    return this.tabs.GetItem(this.tabs.getIdToIndex(KEY_SVIP_SHOP));
  }

  private pointAtVip(): void {
    if (this.tabs.selectData.childId !== KEY_SVIP_SHOP) HandEff.addEff(this.vipTab);
  }

  // ---- the end ----

  override close(type?: string): void {
    leaveMainPlace(this, type);
    super.close(type);
  }
}

/** The VIP levels, unless the main tab's red point only calls to today's share of a bundle. */
function callingPage(): number {
  const calls = (page: number) => RedPointMgr.ins.getRedNum(MENU_TAB_7, page) > 0;
  return calls(KEY_EVERYDAY_SHOP) && !calls(KEY_SVIP_SHOP) ? KEY_EVERYDAY_SHOP : KEY_SVIP_SHOP;
}

const tabsWith = (param: PaymentParam) => [
  pictureTab(KEY_RECHARGE_SHOP, '充值', null, RechargeSubView, 135, PAYMENT),
  pictureTab(KEY_EVERYDAY_SHOP, '每日礼包', null, EveryDayGiftView, 136, PAYMENT),
  pictureTab(KEY_SVIP_SHOP, 'VIP', param, SvipView, 146, PAYMENT),
  pictureTab(ShopVO.GOODS_SHOP, '商城', param, ItemShopView, 101, OTHER_SHOP),
];
