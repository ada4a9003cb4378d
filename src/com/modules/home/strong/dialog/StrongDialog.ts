/*
 * Shows the guide as two tabs, one of systems and one of topics. `onOpen` builds the tabs from the
 * parameter and chooses one, and `pageParam` gives the present place back in the same shape, so
 * that it can serve as a parameter again.
 */
import type { PanelLink } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { StrongDialogUI } from '#res/strong/StrongDialogUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { StrongGoodsView } from '../view/StrongGoodsView.ts';
import { StrongLvView } from '../view/StrongLvView.ts';

interface GuidePage extends Partial<PanelLink> {
  /** The place of the topic whose ways are shown. */
  readonly topic?: number;
}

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
  }

  override onOpen({ child_id = 0, topic = 0 }: GuidePage): void {
    this.tabs.array = GlobalConfig.showRecharge
      ? [UITab.GetItemData(0, '即将开启', null, StrongLvView), UITab.GetItemData(2, '我要变强', topic, StrongGoodsView)]
      : [];
    // A negative index becomes 0, the first tab. With both tabs there, `child_id` 2 stands at
    // index 1.
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(child_id));
  }

  get pageParam(): GuidePage {
    const { curBaseView: page, selectData } = this.tabs;
    // The other tab has no topics, so 0 stands for it.
    return { child_id: selectData.childId, topic: page instanceof StrongGoodsView ? page.topic : 0 };
  }
}
