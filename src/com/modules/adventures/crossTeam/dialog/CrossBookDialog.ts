import { CrossBookUI } from '#res/crossTeam/CrossBookUI';
import { UITab } from '#ui/UITab';
import { TabPageWItem } from '#widgets/TabPageWItem';
import { CrossBookTab1 } from '../view/CrossBookTab1.ts';
import { CrossBookTab2 } from '../view/CrossBookTab2.ts';

/** All bosses: who has beaten them first, and how they fight. */
export class CrossBookDialog extends CrossBookUI {
  override onOpen(bossId: number): void {
    const tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.pageBox);
    tabs.SetTabSize(150, 60);
    tabs.SetSpace(8);
    tabs.array = [
      UITab.GetItemData(1, '记 录', bossId, CrossBookTab1),
      UITab.GetItemData(2, '攻 略', null, CrossBookTab2),
    ];
  }
}
