import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass } from '#ui/tabs/UITabData';

interface TabbedView extends Sprite {
  readonly tabBox: Box;
  readonly viewBox: Box;
}

export const innerTab = (id: number, name: string, page: TabPageClass, data: unknown = null) =>
  systemTab(PanelEventConstants.SPRING_SHOP, id, name, { page, data });

/** The smaller tabs on a page of the festival. It opens at the one that calls, or at the first. */
export function innerTabs(view: TabbedView, tabs: readonly ReturnType<typeof innerTab>[]): UITab<TabPageWItem> {
  const bar = UITab.SetUITab(view, view.tabBox, TabPageWItem, view.viewBox, null, false);
  bar.SetSpace(8);
  bar.SetTabSize(180, 50);
  bar.isBoxCenter = true;
  bar.array = tabs;
  bar.selectedIndex = bar.callingIndex;
  return bar;
}
