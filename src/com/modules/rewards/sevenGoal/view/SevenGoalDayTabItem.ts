import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SevenGoalTabItemUI } from '#res/sevenGoal/SevenGoalTabItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { SevenGoalDataCenter } from '../SevenGoalDataCenter.ts';

/** One of the seven days. */
export class SevenGoalDayTabItem extends SevenGoalTabItemUI {
  private day!: number;

  protected override initData(): void {
    this.day = 0;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SEVEVN_GOAL_DAY_RED, this, this.showMarks);
  }

  UpdateItem({ data: { day, title } }: UIListItemData<ConfigManager.cfg_seven_goal>, isSelected: boolean): void {
    this.day = day;
    this.tabBtn.label = title;
    this.isSelect = isSelected;
    this.showMarks();
  }

  set isSelect(value: boolean) {
    this.tabBtn.selected = value;
  }

  private showMarks(): void {
    const { info } = SevenGoalDataCenter.instance;
    this.maskImg.visible = this.day > (info?.create_days ?? 0);
    this.SetRedPoint(this, SevenGoalDataCenter.instance.CheckSingleDayRedPoint(this.day));
  }
}
