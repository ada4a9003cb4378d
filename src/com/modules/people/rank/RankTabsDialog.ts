import { UrlConfig } from '#core/UrlConfig';
import { RankSingeListDialogUI } from '#res/rank/RankSingeListDialogUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { RankContentView } from './RankContentView.ts';

/** A dialog of ranking lists, which may stand on tabs: the id of a tab is the key of its list. */
export abstract class RankTabsDialog extends RankSingeListDialogUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, this.boxTab, this.showTab, false);
    this.tabs.SetSpace(10);
  }

  protected showTabs(tabs: readonly UITabData[], chosen = 0): void {
    this.tabs.array = tabs;
    this.tabs.selectedIndex = chosen;
  }

  private showTab({ childId: key }: UITabData): void {
    const { curBaseView: page } = this.tabs;
    if (page instanceof RankContentView) page.showList(key);
  }
}
