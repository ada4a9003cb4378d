/*
 * Builds a frame with side tabs and fills it with one tab, the list of equipment. initUI creates
 * the tab control and then calls setTab, which derived dialogs override to put in their own pages.
 * Opening selects the first tab.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { EquipDialogUI } from '#res/equip/EquipDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageHItem } from '#ui/tabs/TabPageHItem';
import { UITab } from '#ui/tabs/UITab';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipListView } from '../view/EquipListView.ts';

/** The list of all equipment. Its frame, with tabs beside the page, serves other screens of equipment, too. */
export class EquipDialog extends EquipDialogUI {
  protected tabs!: UITab<TabPageHItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg.jpg`;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageHItem, this.viewBox, null, false);
    // Has to follow the assignment, since setTab writes to this.tabs, here and in derived dialogs.
    this.setTab();
  }

  protected setTab(): void {
    const { RED_LIST } = EquipDataCenter;
    this.tabs.array = [systemTab(PanelEventConstants.EQUIP, 1, '装\n备', { page: EquipListView, redId: RED_LIST })];
  }

  override onOpen(_param?: unknown): void {
    this.tabs.selectedIndex = 0;
  }
}
