/*
 * Draws a theme's tab through the base class, then sets its red point by asking
 * `SevenGoalDataCenter` about the tab's `childId` on each update.
 */
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import type { UITabData } from '#ui/tabs/UITabData';
import { SevenGoalDataCenter } from '../SevenGoalDataCenter.ts';

/** A theme of the chosen day. */
export class SevenGoalTabItem extends TabPageWItem {
  protected override initUI(): void {
    this.tabBtn.skin = 'common2/btn_rect.png';
  }

  override UpdateItem(tab: UITabData, isSelected: boolean): void {
    super.UpdateItem(tab, isSelected);
    this.SetRedPoint(this, SevenGoalDataCenter.instance.CheckSingleTagRedPoint(tab.childId));
  }
}
