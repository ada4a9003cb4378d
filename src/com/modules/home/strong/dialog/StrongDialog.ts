import type { PanelLink } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { StrongDialogUI } from '#res/strong/StrongDialogUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { StrongGoodsView } from '../view/StrongGoodsView.ts';
import { StrongLvView } from '../view/StrongLvView.ts';

/** Tells players where to grow next. */
export class StrongDialog extends StrongDialogUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_stronger.jpg');
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetSpace(4);
    this.tabs.SetTabSize(200, 60);
    this.tabs.array = GlobalConfig.showRecharge
      ? [UITab.GetItemData(0, '即将开启', null, StrongLvView), UITab.GetItemData(2, '我要变强', null, StrongGoodsView)]
      : [];
  }

  override onOpen({ child_id = 0 }: Partial<PanelLink>): void {
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(child_id));
  }
}
