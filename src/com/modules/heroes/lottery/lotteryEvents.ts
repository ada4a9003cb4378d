import type { PanelLink } from '#core/EventData';
import type { DrawResult } from './LotteryGainVO.ts';
import type { LotteryGainItem } from './view/LotteryGainItem.ts';

export interface LotteryEvents {
  OPEN_LOTTERY_BETTER_DIALOG: PanelLink | null;
  /** The nation. */
  OPEN_LOTTERY_BETTER_REWARD_SHOW_DIALOG: number;
  OPEN_LOTTERY_DIALOG: LotteryParam | null;
  OPEN_LOTTERY_GAIN_DIALOG: DrawResult;
  /** The panel from which the player has come. */
  OPEN_LOTTERY_HERO_LOCK_DIALOG: number;
  OPEN_LOTTERY_NORMAL_REWARD_SHOW_DIALOG: null;
  OPEN_LOTTERY_WISH_DIALOG: { lottery_type: number };
  OPEN_THOUSAND_LOTTERY_DIALOG: PanelLink | null;
  OPEN_THOUSAND_LOTTERY_HERO_INFO_DIALOG: DrawResult;
  /** The kind of draw. */
  LOTTERY_SKIP_SETTING_CHANGE: number;
  /** The kind of draw. */
  LOTTERY_START_TOC: number;
  ON_LOTTERY_GAIN_DIALOG_CLOSE: null;
  REQUEST_LOTTERY_CHANGE_TAB: number;
  SHOW_UI_SHOUYINTUPO: LotteryGainItem;
  UPDATE_LOTTERY_INFO: null;
  /** The kind of draw. */
  UPDATE_LOTTERY_WISH_INFO: number;
  UPDATE_THOUSAND_LOTTERY_INFO: null;
}

export interface LotteryParam {
  /** The page to show. */
  child_id?: number;
}
