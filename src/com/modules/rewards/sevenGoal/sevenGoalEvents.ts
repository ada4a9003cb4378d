/*
 * Types the events by which the goals' dialog is opened and kept current.
 */
import type { PanelLink } from '#core/EventData';

export interface SevenGoalEvents {
  OPEN_SEVEN_GOAL_DIALOG: PanelLink | null;
  /**
   * The day, counted from 1.
   */
  CLICK_SEVEN_GOAL_DAY_ITEM: number;
  UPDATE_SEVEN_GOAL_INFO: null;
  UPDATE_SEVEN_GOAL_INFO_STATE: null;
}
