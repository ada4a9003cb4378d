/*
 * Lends its controls to a `SevenGoalGift`, which draws the row and handles the tap.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { SevenGoalDayItemUI } from '#res/sevenGoal/SevenGoalDayItemUI';
import { SevenGoalGift } from './SevenGoalGift.ts';

/** One of the first six gifts. */
export class SevenGoalDayItem extends SevenGoalDayItemUI {
  private gift!: SevenGoalGift;

  protected override initData(): void {
    this.gift = new SevenGoalGift(this);
  }

  UpdateItem(row: ConfigManager.cfg_seven_goal_gift): void {
    this.gift.show(row);
    // The icon takes no taps itself, so one on it reaches the gift's own handler.
    this.goodsBox.clickEnable = false;
  }
}
