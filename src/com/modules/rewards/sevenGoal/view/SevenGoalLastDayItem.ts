import type { ConfigManager } from '#core/config/ConfigManager';
import { SevenGoalLastDayItemUI } from '#res/sevenGoal/SevenGoalLastDayItemUI';
import { SevenGoalGift } from './SevenGoalGift.ts';

const belowPrize = 110;

/** The great gift at the end. A tap on the prize tells about it, until it can be taken. */
export class SevenGoalLastDayItem extends SevenGoalLastDayItemUI {
  private gift!: SevenGoalGift;

  protected override initData(): void {
    this.gift = new SevenGoalGift(this);
  }

  UpdateItem(row: ConfigManager.cfg_seven_goal_gift): void {
    this.gift.show(row);
    this.clickBox.top = this.gift.isReady ? 0 : belowPrize;
  }
}
