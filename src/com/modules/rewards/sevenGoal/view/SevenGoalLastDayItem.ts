import type { ConfigManager } from '#core/config/ConfigManager';
import { SevenGoalLastDayItemUI } from '#res/sevenGoal/SevenGoalLastDayItemUI';
import { SevenGoalGift } from './SevenGoalGift.ts';

const belowPrize = 110;

/** The great gift for the highest score. Until it can be taken, a tap on its item shows what that is. */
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
