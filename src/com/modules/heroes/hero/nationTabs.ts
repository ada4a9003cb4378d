import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';

/** The names of the nations by their ids. */
const nations = ['全部', '魏', '蜀', '吴', '群'];

/** A bar of nations. With `first` 0 it begins with a tab that stands for all of them. */
export function nationTabs(
  screen: Sprite,
  box: Box,
  onSelect: (nation: number) => void,
  first: 0 | 1 = 0,
): UITab<TabPageWItem> {
  const select = ({ childId }: UITabData) => onSelect(childId);
  const tabs = UITab.SetUITab(screen, box, TabPageWItem, null, select);
  tabs.SetRepeat(nations.length, 1);
  tabs.SetTabSize(92, 58);
  tabs.SetSpace(6);
  tabs.array = nations.map((name, nation) => UITab.GetItemData(nation, name)).slice(first);
  return tabs;
}
