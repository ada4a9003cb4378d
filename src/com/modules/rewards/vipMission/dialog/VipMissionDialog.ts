import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UITab } from '#ui/tabs/UITab';
import { DailyMissionDialog } from '../../dailyMission/DailyMissionDialog.ts';
import { VipMissionView } from '../../dailyMission/VipMissionView.ts';
import { VipMissionDataCenter } from '../VipMissionDataCenter.ts';

/** The missions for VIPs alone. */
export class VipMissionDialog extends DailyMissionDialog {
  protected override initUI(): void {
    this.createTabs([UITab.GetItemData(0, 'VIP任务', null, VipMissionView, '', PanelEventConstants.VIP_MISSION)]);
    this.topIns.title = 'VIP日常任务';
    VipMissionDataCenter.instance.m_vip_daily_mission_info_tos();
  }

  protected override OnSeletcMenuTab(): void {}
}
