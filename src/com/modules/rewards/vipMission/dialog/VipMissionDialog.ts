/*
 * Shows the VIP missions as the single tab of a dialog that otherwise works like the one for daily
 * missions, and asks the server for their state as soon as the tab is set up.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { systemTab } from '#ui/tabs/systemTab';
import { DailyMissionDialog } from '../../dailyMission/DailyMissionDialog.ts';
import { VipMissionView } from '../../dailyMission/VipMissionView.ts';
import { VipMissionDataCenter } from '../VipMissionDataCenter.ts';

/** The missions for VIPs in a dialog of their own. */
export class VipMissionDialog extends DailyMissionDialog {
  protected override initUI(): void {
    this.createTabs([systemTab(PanelEventConstants.VIP_MISSION, 0, 'VIP任务', { page: VipMissionView })]);
    this.topIns.title = 'VIP日常任务';
    VipMissionDataCenter.instance.m_vip_daily_mission_info_tos();
  }

  /**
   * Replaces the inherited handler, so a change of tab does nothing here.
   */
  protected override OnSeletcMenuTab(): void {}
}
