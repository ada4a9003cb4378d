/*
 * Holds the draws left in one shared instance and decides from them and the player's level whether
 * the thousand recruit is open.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';

/** Recruitment. */
export class LotteryDataCenter {
  static readonly instance = new LotteryDataCenter();

  /** Draws left in the thousand recruit. */
  thousand_lottery_rest_num = 0;

  isOpenThousandLottery(): boolean {
    const firstRound = ConfigManager.cfg_option_lotteryCache.get(1);
    // Without a first round in the config, any level will do.
    return roleState.myLevel >= (firstRound?.min_level ?? 0) && this.thousand_lottery_rest_num > 0;
  }
}
