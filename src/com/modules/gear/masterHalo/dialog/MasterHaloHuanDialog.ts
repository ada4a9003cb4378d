/*
 * Shows the halos of a line-up on two tabs, an overview page and an upgrade page. Both pages get
 * the same hero list from the opening parameter, and the dialog asks the server for the halo
 * levels at each opening. The pages do not wait for that answer.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { MasterHaloHuanDialogUI } from '#res/masterHalo/MasterHaloHuanDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';
import type { HaloParam } from '../masterHaloEvents.ts';
import { MasterHaloOverview } from '../view/MasterHaloOverview.ts';
import { MasterHaloUpgrade } from '../view/MasterHaloUpgrade.ts';

/** Halos: what a line-up has of them, and how they grow. */
export class MasterHaloHuanDialog extends MasterHaloHuanDialogUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetTabSize(180, 60);
    this.tabs.SetSpace(8);
  }

  /**
   * A child_id above 0 selects the tab at index 1 whatever its size, so 3 leads to the upgrades
   * just as 1 does. With 0 or none, callingIndex decides.
   */
  override onOpen({ heroList, child_id = 0 }: HaloParam): void {
    const { MASTER_HALO } = PanelEventConstants;
    const { TYPE_HUAN, instance: halos } = MasterHaloDataCenter;
    this.tabs.array = [
      UITab.GetItemData(0, '国家光环', heroList, MasterHaloOverview),
      systemTab(MASTER_HALO, 1, '升级光环', { page: MasterHaloUpgrade, data: heroList, redId: TYPE_HUAN }),
    ];
    // Links name the upgrades by the system that opens them.
    this.tabs.selectedIndex = child_id > 0 ? 1 : this.tabs.callingIndex;
    halos.m_nation_halo_info_tos();
  }
}
