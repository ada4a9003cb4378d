import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TabPageWItem } from '#ui/TabPageWItem';
import type { UITabData } from '#ui/UITabData';
import { SevenGoalDataCenter } from '../SevenGoalDataCenter.ts';

/** A theme of the chosen day. */
export class SevenGoalTabItem extends TabPageWItem {
  private tagId!: number;

  protected override initData(): void {
    super.initData();
    this.tagId = 0;
  }

  protected override initUI(): void {
    this.tabBtn.skin = 'common2/btn_rect.png';
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SEVEVN_GOAL_DAY_RED, this, this.showMark);
  }

  override UpdateItem(tab: UITabData, isSelected: boolean): void {
    super.UpdateItem(tab, isSelected);
    this.tagId = tab.childId;
    this.showMark();
  }

  private showMark(): void {
    this.SetRedPoint(this, SevenGoalDataCenter.instance.CheckSingleTagRedPoint(this.tagId));
  }
}
