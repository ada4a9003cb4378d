/*
 * Requests the line-ups whenever it opens and builds two tab pages in one page box; the boss id
 * goes to the first page alone.
 */
import { CrossBookUI } from '#res/crossTeam/CrossBookUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { CrossTeamDataCenter, Operation } from '../CrossTeamDataCenter.ts';
import { CrossBookTab1 } from '../view/CrossBookTab1.ts';
import { CrossBookTab2 } from '../view/CrossBookTab2.ts';

/** All bosses: who has beaten them first, and how they fight. */
export class CrossBookDialog extends CrossBookUI {
  override onOpen(bossId: number): void {
    // Nothing waits for the answer here, so the first page may be drawn before the line-ups have
    // come.
    CrossTeamDataCenter.instance.m_team_boss_operate_tos(Operation.LineUps);
    const tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.pageBox);
    tabs.SetTabSize(150, 60);
    tabs.SetSpace(8);
    tabs.array = [
      UITab.GetItemData(1, '记 录', bossId, CrossBookTab1),
      UITab.GetItemData(2, '攻 略', null, CrossBookTab2),
    ];
  }
}
