import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { TeHuiShopConst } from '#core/constants/TeHuiShopConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { TeHuiShopDialogUI } from '#res/teHuiShop/TeHuiShopDialogUI';
import { type ImageTabItem, pictureTabs } from '#ui/tabs/ImageTabItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass, UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TimeActivityConst } from '../../timeActivity/TimeActivityConst.ts';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { WelfareGiftByTimeView } from '../view/WelfareGiftByTimeView.ts';

export interface TeHuiShopParam {
  readonly child_id?: number;
  /** The panel from which the player came, and to which he returns when he closes the shop. */
  readonly close_back_id?: number;
}

const { TE_HUI_SHOP } = PanelEventConstants;
const { LIMIT_TIME } = ActBigType;
const { KEY_WEEK_ACT, KEY_MONTH_ACT, KEY_DAILY_ACC_PAY, KEY_ACC_PAY } = TeHuiShopConst;
const { KEY_WELFARE_WEEK, KEY_WELFARE_MONTH } = PaymentVO;
const { LIMIT_TIME_ACC_RECHARGE: daily, LIMIT_TIME_ACC_DAY_RECHARGE: several } = ActSubType;

type Tab = UITabData<number, number>;

/** Packs that come back each week or month, and what recharging brings while such an activity runs. */
export class TeHuiShopDialog extends TeHuiShopDialogUI {
  private tabs!: UITab<ImageTabItem>;
  private backTo = 0;
  /** The pages that the server was asked for. */
  private asked: Set<number> = new Set();

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = pictureTabs(this, this.onTab);
    this.tabs.array = tabsOnOffer();
  }

  override onOpen(param: TeHuiShopParam | null): void {
    this.backTo = param?.close_back_id ?? 0;
    if (param?.child_id) this.goTo(param.child_id);
    else this.tabs.selectedIndex = this.tabs.callingIndex;
  }

  /** Turns to a page, also while the shop is open. */
  goTo(page = KEY_WEEK_ACT as number): void {
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(page));
  }

  /** Renews the tabs when offers come or go. The player stays on his page as long as it is there. */
  protected override Refresh(): void {
    const tabs = tabsOnOffer();
    if (tabs.map(idOf).join() === [...this.tabs.array.values()].map(idOf).join()) return;
    const { childId } = this.tabs.selectData;
    if (!tabs.some((tab) => tab.childId === childId)) TipsUtil.showTips('活动已结束');
    this.tabs.array = tabs;
    this.goTo(childId);
  }

  private onTab({ childId, data }: Tab): void {
    if (this.asked.has(childId)) return;
    this.asked.add(childId);
    if (childId === KEY_DAILY_ACC_PAY || childId === KEY_ACC_PAY) {
      TimeActivityDataCenter.instance.m_activity_info_tos(LIMIT_TIME, data);
    } else {
      PaymentDataCenter.instance.m_payment_shop_info_tos(data);
    }
  }

  protected override leadBack(): void {
    if (this.backTo > 0) SystemAccess.gotoSystemPanelById(this.backTo);
  }
}

const idOf = ({ childId }: UITabData) => childId;

function tabsOnOffer(): Tab[] {
  const isReview = GlobalConfig.is_ios_shenhe;
  const running = TimeActivityDataCenter.instance.getActList(LIMIT_TIME);
  const pageOf = (subType: number) => TimeActivityConst.getSubViewBySubType(subType);
  return [
    ...(isReview ? [] : [tabOf(KEY_WEEK_ACT, '每周特惠', KEY_WELFARE_WEEK, 141, WelfareGiftByTimeView)]),
    tabOf(KEY_MONTH_ACT, '每月特惠', KEY_WELFARE_MONTH, 142, WelfareGiftByTimeView),
    ...(running.includes(daily) && !isReview ? [tabOf(KEY_DAILY_ACC_PAY, '每日累充', daily, 176, pageOf(daily))] : []),
    ...(running.includes(several) ? [tabOf(KEY_ACC_PAY, '累充好礼', several, 177, pageOf(several))] : []),
  ];
}

/** A tab. Its red point is that of the shop or activity behind the page. */
function tabOf(id: number, name: string, source: number, icon: number, page: TabPageClass | null): Tab {
  const skin = `${UrlConfig.TAB_ICON_RES_URL}${icon}.png`;
  return Object.assign(UITab.GetItemData(id, name, source, page, skin, TE_HUI_SHOP, source), { parameter: LIMIT_TIME });
}
