/*
 * Lists the missions of one page at a time under two tabs. The chosen tab is kept in
 * PrepareDataCenter, so it outlives this view, and PrepareDialog can set it before the view is
 * built. Both a turn of the tabs and a refresh end in showMissions, which reads the page from the
 * selected tab.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { byStatus } from '#modules/start/mission/missions';
import { PrepareTaskViewUI } from '#res/prepare/PrepareTaskViewUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { MissionPage, PrepareDataCenter } from '../PrepareDataCenter.ts';
import { PreparePage } from '../PreparePage.ts';
import { PrepareTaskItem } from '../view/PrepareTaskItem.ts';

const pageOf = (page: number, name: string) => systemTab(PanelEventConstants.PREPARE, page, name);

/** The missions of the preparation, on two pages. */
export class PrepareTaskView extends PreparePage(PrepareTaskViewUI) {
  static readonly subTypes = [ActSubType.PREPARE_TASK];

  private tabs!: UITab<TabPageWItem>;
  private missions!: UIList<PrepareTaskItem>;

  protected override initUI(): void {
    // The list is made before the tabs, because turnTo fills it.
    this.missions = UIList.SetUIList(this, this.boxTask, PrepareTaskItem);
    this.missions.keepPlacesBy(({ id }) => id);
    this.missions.SetSpace(0, 6);
    this.tabs = UITab.SetUITab(this, this.boxTab, TabPageWItem, null, this.turnTo, false);
    this.tabs.SetTabSize(200, 60);
    this.tabs.SetSpace(10);
    this.tabs.array = [pageOf(MissionPage.NationalWar, '国战争霸'), pageOf(MissionPage.Chaos, '群雄逐鹿')];
    // The tabs need their array first, as the index is looked up by the page's id.
    this.tabs.selectedIndex = this.tabs.getIdToIndex(PrepareDataCenter.instance.missionPage);
  }

  private turnTo({ childId }: UITabData): void {
    PrepareDataCenter.instance.missionPage = childId;
    this.showMissions();
  }

  protected override Refresh(): void {
    super.Refresh();
    this.showMissions();
  }

  private showMissions(): void {
    const missions = PrepareDataCenter.instance.getTaskList(this.tabs.selectData.childId);
    // getTaskList filters into a new array, so sorting in place leaves mission_list in its own
    // order.
    this.missions.array = missions.sort(byStatus);
  }
}
