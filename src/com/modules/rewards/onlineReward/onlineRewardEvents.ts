/*
 * Ties each event to its payload; null stands for none.
 */
import type { PanelLink } from '#core/EventData';

export interface OnlineRewardEvents {
  OPEN_ONLINE_REWARD_DIALOG: PanelLink | null;
  UPDATE_ONLINE_REWARD_INFO: null;
}
