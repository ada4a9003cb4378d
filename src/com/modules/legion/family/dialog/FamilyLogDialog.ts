/*
 * Shows the legion's log as a list under two tabs. Opening only asks the server for the log.
 * Refresh takes whatever FamilyDataCenter holds, keeps the entries whose type belongs to the
 * chosen tab, and shows either the list or a notice that there is nothing.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { FamilyLogDialogUI } from '#res/family/FamilyLogDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import { FamilyLogItem } from '../view/FamilyLogItem.ts';

/** What has happened in the legion, and who has come and gone. */
export class FamilyLogDialog extends FamilyLogDialogUI {
  private pages!: UITab<TabPageWItem>;
  private logs!: UIList<FamilyLogItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.emptyView.UpdateInfo('主公，暂时还没日志记录哦~');
    this.logs = UIList.SetUIList(this, this.boxLog, FamilyLogItem);
    this.logs.SetSpace(0, 10);
    this.logs.isFillGrid = true;
    this.pages = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.Refresh);
    this.pages.SetSpace(10);
    // The index of a tab is the page number in the table of log texts.
    this.pages.array = ['事 件', '成 员'].map((name, page) => UITab.GetItemData(page, name));
  }

  override onOpen(): void {
    FamilyDataCenter.instance.m_family_logs_tos();
  }

  protected override Refresh(): void {
    const { childId: page } = this.pages.selectData;
    // A type without a row in the table gives undefined, which equals no tab's page, so its
    // entries appear under neither tab.
    const pageOf = (type: number) => ConfigManager.cfg_family_logCache.get(type)?.page_id;
    const { logsList } = FamilyDataCenter.instance;
    const shown = (logsList ?? []).filter(({ log_type }) => pageOf(log_type) === page);
    this.logs.array = shown;
    this.logs.visible = shown.length > 0;
    // Null means that no log is held yet: then both list and notice stay hidden. An empty log, or
    // one without entries for this tab, brings up the notice.
    this.emptyView.visible = logsList !== null && shown.length === 0;
  }
}
