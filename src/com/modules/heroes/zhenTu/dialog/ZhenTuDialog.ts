/*
 * Hosts two pages as tabs of one dialog: the chapters of the charts and the lottery for souls. The
 * tabs are put together in initUI, where the souls are left out while their system is closed.
 * Opening first sends a request for the lottery's info, then picks the tab that the caller names.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ZhenTuDialogUI } from '#res/zhentu/ZhenTuDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { LotteryDataCenter } from '../../lottery/LotteryDataCenter.ts';
import { LotterySubSoulView } from '../../lottery/LotterySubSoulView.ts';
import { ZhenTuView } from '../view/ZhenTuView.ts';
import type { ChartParam } from '../zhenTuEvents.ts';

const { LOTTERY_NORMAL, ZhEN_TU } = PanelEventConstants;
const { TYPE_LOTTERY_SOUL, VIEW_TYPE_SOUL } = LotteryDataCenter;

/** War souls are recruited here, and make the formation charts complete. */
export class ZhenTuDialog extends ZhenTuDialogUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetTabSize(170, 60);
    this.tabs.SetSpace(10);
    const charts = systemTab(ZhEN_TU, ZhEN_TU, '将魂录', { page: ZhenTuView, data: ZhEN_TU });
    const souls = systemTab(LOTTERY_NORMAL, VIEW_TYPE_SOUL, '将魂殿', {
      page: LotterySubSoulView,
      data: TYPE_LOTTERY_SOUL,
    });
    // With the souls open the charts sit at index 1, otherwise at 0. So onOpen looks a tab up by
    // its id and not by a fixed index.
    this.tabs.array = SystemAccess.isOpen(LOTTERY_NORMAL, VIEW_TYPE_SOUL) ? [souls, charts] : [charts];
  }

  override onOpen(param: ChartParam | null): void {
    LotteryDataCenter.instance.m_lottery_info_tos();
    const page = param?.subType || param?.child_id;
    // A subType that is missing or 0 gives way to child_id. With neither, the choice is left to
    // callingIndex.
    this.tabs.selectedIndex = page ? this.tabs.getIdToIndex(page) : this.tabs.callingIndex;
  }
}
