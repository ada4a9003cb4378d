/*
 * Frames the gathering with two tabs, the exchange of cards and a shop, and a countdown above
 * them. A link may choose the tab on opening, and pageParam gives back a link of the same shape
 * for the tab now open. The pages draw their own content, while this dialog keeps just the tabs
 * and the time.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { BrandDialogUI } from '#res/brand/BrandDialogUI';
import { TimeLeft } from '#ui/controls/TimeLeft';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { BrandDataCenter } from '../BrandDataCenter.ts';
import { BrandDuiHuanView } from '../view/BrandDuiHuanView.ts';
import { BrandShopView } from '../view/BrandShopView.ts';

const exchangeTab = 0;

/** Cards with characters: their exchange, and a shop. */
export class BrandDialog extends BrandDialogUI {
  private timeLeft!: TimeLeft;
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.isTopDialog = this.isPaidHere = true;
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_characters.jpg');
  }

  protected override initUI(): void {
    const { BRAND } = PanelEventConstants;
    const { AWARD, SHOP } = BrandDataCenter;
    this.timeLeft = new TimeLeft(this, this.timeTxt);
    this.tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, this.boxTab);
    this.tabs.SetSpace(4);
    this.tabs.SetTabSize(200, 60);
    // The ids aren't positions: the exchange has id 0 and the shop id 3, at index 1. getIdToIndex
    // translates them, so a link with child_id 3 opens the second tab.
    this.tabs.array = [
      systemTab(BRAND, exchangeTab, '集字兑换', { page: BrandDuiHuanView, redId: AWARD }),
      systemTab(BRAND, SHOP, '活动商城', { page: BrandShopView, redId: SHOP }),
    ];
  }

  override onOpen({ child_id = exchangeTab }: Partial<PanelLink>): void {
    this.tabs.selectedIndex = this.tabs.getIdToIndex(child_id);
    // The offers aren't part of what the controller asks for at entry. The form for a new offer
    // needs them to notice an earlier one of the player.
    BrandDataCenter.instance.m_gather_activity_swap_info_tos_req();
    this.Refresh();
  }

  get pageParam(): PanelLink {
    return { child_id: this.tabs.selectData.childId };
  }

  protected override Refresh(): void {
    // The end is read at each refresh, since the server may move it while the dialog is open.
    this.timeLeft.show(BrandDataCenter.instance.endTime, '活动倒计时：', '活动已结束');
  }
}
