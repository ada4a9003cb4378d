/*
 * Draws a day's tab from its config row and the current progress, with a dot while a task in one
 * of its themes has a reward waiting.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { SevenGoalTabItemUI } from '#res/sevenGoal/SevenGoalTabItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { SevenGoalDataCenter } from '../SevenGoalDataCenter.ts';

/** One of the seven days. */
export class SevenGoalDayTabItem extends SevenGoalTabItemUI {
  UpdateItem({ data: { day, title } }: UIListItemData<ConfigManager.cfg_seven_goal>, isSelected: boolean): void {
    const { instance: goals } = SevenGoalDataCenter;
    this.tabBtn.label = title;
    this.isSelect = isSelected;
    // With `create_days` 3, days 4 to 7 are masked; without info, all are.
    this.maskImg.visible = day > (goals.info?.create_days ?? 0);
    this.SetRedPoint(this, goals.CheckSingleDayRedPoint(day));
  }

  set isSelect(value: boolean) {
    this.tabBtn.selected = value;
  }
}
