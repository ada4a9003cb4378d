/*
 * Lists the missions of the preparation under two tabs. A change of tab and news from the server
 * both end in Refresh, which takes the chosen tab's page, fetches its missions and sorts them by
 * status, then by id.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { PrepareTaskViewUI } from '#res/prepare/PrepareTaskViewUI';
import { UIList } from '#ui/UIList';
import { UITab } from '#ui/UITab';
import { TabPageWItem } from '#widgets/TabPageWItem';
import { compareStatus } from '../../mission/missions.ts';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import { MissionPage, PrepareDataCenter } from '../PrepareDataCenter.ts';
import { prepareNews } from '../PreparePage.ts';
import { PrepareTaskItem } from '../view/PrepareTaskItem.ts';

const pageOf = (page: number, name: string) =>
  UITab.GetItemData(page, name, null, null, '', PanelEventConstants.PREPARE);

/** The missions of the preparation, on two pages. */
export class PrepareTaskView extends ActivityPage(PrepareTaskViewUI) {
  static readonly subTypes = [ActSubType.PREPARE_TASK];
  static override readonly redrawsOn = prepareNews;

  private tabs!: UITab<TabPageWItem>;
  private missions!: UIList<PrepareTaskItem>;

  protected override initUI(): void {
    // Made before the tabs, because their callback is Refresh, which writes into this list.
    this.missions = UIList.SetUIList(this, this.boxTask, PrepareTaskItem);
    this.missions.SetRepeat(1, 0);
    this.missions.SetSpace(0, 6);
    // No other handler is needed for a change of tab: Refresh reads the chosen page from the tabs
    // themselves.
    this.tabs = UITab.SetUITab(this, this.boxTab, TabPageWItem, null, this.Refresh);
    this.tabs.SetTabSize(200, 60);
    this.tabs.SetSpace(10);
    this.tabs.array = [pageOf(MissionPage.NationalWar, '国战争霸'), pageOf(MissionPage.Chaos, '群雄逐鹿')];
  }

  protected override get endTime(): number {
    return PrepareDataCenter.instance.end_time;
  }

  protected override Refresh(): void {
    // As the tabs' callback, Refresh may run while the page has no bigType yet. The parent's part
    // is then left out and just the missions are filled in.
    if (this.bigType) super.Refresh();
    const missions = PrepareDataCenter.instance.getTaskList(this.tabs.selectData.childId);
    // compareStatus gives 0 for missions it ranks alike, and the id then decides, so their order
    // doesn't hang on the order in which they were sent.
    this.missions.array = missions.sort((a, b) => compareStatus(a.status, b.status) || a.id - b.id);
  }
}
