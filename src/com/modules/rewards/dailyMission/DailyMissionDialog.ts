/*
 * Shows the three kinds of missions as tabs and decides whether the player may enter the VIP one.
 * Each choice of a tab goes through `OnSeletcMenuTab`, which either records it in `lastTabIndex`
 * or leads back to the tab recorded there. The same index serves as the dialog's page parameter,
 * in the form that `onOpen` takes.
 */
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { goToVipLevel } from '#modules/shop/payment/offerVipLevel';
import { DailyMissionPanelUI } from '#res/dailyMission/DailyMissionPanelUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { AchievementView } from '../achievement/AchievementView.ts';
import { VipMissionDataCenter } from '../vipMission/VipMissionDataCenter.ts';
import { MissionTab } from './DailyMissionDataCenter.ts';
import type { MissionParam } from './dailyMissionEvents.ts';
import { VipMissionView } from './VipMissionView.ts';
import { DailyMissionInsView } from './view/DailyMissionInsView.ts';

const { DAIL_MISSION, VIP_MISSION } = PanelEventConstants;

/** The VIP level from which players have missions of their own. */
const vipWithMissions = 10;

/** The dialog of all missions: those of the day, the achievements, and those for VIPs. */
export class DailyMissionDialog extends DailyMissionPanelUI {
  private tabs!: UITab<TabPageWItem>;
  /** The last open tab, to which the player returns from a closed one. */
  private lastTabIndex: number = MissionTab.Daily;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.createTabs([
      systemTab(DAIL_MISSION, MissionTab.Daily, '日常任务', { page: DailyMissionInsView }),
      systemTab(DAIL_MISSION, MissionTab.Achievement, '成就', { page: AchievementView }),
      systemTab(DAIL_MISSION, MissionTab.Vip, 'VIP任务', { page: VipMissionView }),
    ]);
  }

  protected createTabs(tabs: readonly UITabData[]): void {
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, this.viewBox, this.OnSeletcMenuTab);
    this.tabs.SetSpace(10);
    this.tabs.array = tabs;
  }

  override onOpen(param: MissionParam | null): void {
    // A `child_id` of 0 is falsy, so asking for the daily tab schedules no change, just as a
    // missing parameter does.
    if (param?.child_id) this.callLater(this.ApplyChangeTab, [param.child_id]);
  }

  get pageParam(): MissionParam {
    return { child_id: this.lastTabIndex };
  }

  /**
   * Callers pass a `MissionTab` value as the index, so the tabs have to be created in the order of
   * those values.
   */
  ApplyChangeTab(index: number): void {
    this.tabs.selectedIndex = index;
  }

  protected OnSeletcMenuTab({ childId, name }: UITabData): void {
    if (childId === MissionTab.Vip && !SystemAccess.isSysOpen(VIP_MISSION)) {
      // With a high enough VIP level something else is missing, of which `isSysOpen` has told already.
      if (roleState.vipLevel < vipWithMissions) this.dispatchEvent(ModuleCommand.OPEN_VIP_SHOP_LINK_DIALOG);
      // `lastTabIndex` still holds the tab of before here, as it is set only further down.
      this.ApplyChangeTab(this.lastTabIndex);
      return;
    }
    this.topIns.title = name;
    if (childId === MissionTab.Vip && !VipMissionDataCenter.instance.isOpenVipMission2) {
      this.offerVip();
      this.ApplyChangeTab(this.lastTabIndex);
      return;
    }
    // Recorded only after both checks for the VIP tab, so a refused tab never becomes the one to
    // return to.
    this.lastTabIndex = childId;
    // `VipMissionView` doesn't ask the server itself, so without this request its list would not
    // be renewed on opening the tab.
    if (childId === MissionTab.Vip) VipMissionDataCenter.instance.m_vip_daily_mission_info_tos();
  }

  private offerVip(): void {
    // The text and the way to the shop use the same configured level, which is separate from
    // `vipWithMissions`.
    const level = MiscConst.vip_daily_mission_limit;
    TipsUtil.showDialog(this, `成为VIP${level}才能开启VIP任务`, '提示', () => goToVipLevel(level), {
      okName: '前往开启',
      isCloseWhenClickEmpty: true,
    });
  }
}
