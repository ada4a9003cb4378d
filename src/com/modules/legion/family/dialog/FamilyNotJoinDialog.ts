/*
 * Offers a list of legions and a form to found one, as two tabs over a shared view box. Each
 * opening claims a place among the main tabs, hands the tabs their parameter and starts on the
 * list. Closing gives the place back before the dialog itself closes.
 */
import { MainIconConst } from '#core/constants/MainIconConst';
import type { PanelLink } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FamilyNotJoinPanelUI } from '#res/family/FamilyNotJoinPanelUI';
import { leaveMainPlace, takeMainPlace } from '#ui/dialogs/mainPlace';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { FamilyCreateView } from '../view/FamilyCreateView.ts';
import type { FamilyListParam } from '../view/FamilyListItem.ts';
import { FamilyListView } from '../view/FamilyListView.ts';

/**
 * Passed to takeMainPlace in place of a tab's number when the player already has a legion.
 */
const noTab = -1;

/** The legion's tab for players without one: they join a legion, or found their own. */
export class FamilyNotJoinDialog extends FamilyNotJoinPanelUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('family', 'family_bg.jpg');
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetSpace(10);
  }

  override onOpen(param: Partial<FamilyListParam & PanelLink> | null): void {
    // For members the tab shows their legion: the list opens above it, with a way back.
    const isTab = takeMainPlace(this, DataCenter.myFamilyId > 0 ? noTab : MainIconConst.TAB_FAMILY);
    // The top bar is left out when the dialog stands as a main tab, except where isYeGame is set.
    this.topIns.visible = GlobalConfig.isYeGame || !isTab;
    // Opening without a param, or with one that lacks isCross, counts as not cross.
    this.tabs.parameter = { isCross: param?.isCross ?? false };
    this.tabs.array = [
      UITab.GetItemData(0, '军团列表', null, FamilyListView),
      UITab.GetItemData(1, '创建军团', null, FamilyCreateView),
    ];
    this.tabs.selectedIndex = 0;
  }

  override close(type?: string): void {
    leaveMainPlace(this, type);
    super.close(type);
  }
}
