/*
 * Ties each event name of the daily copies to its payload type.
 */
import type { CopyParam } from './dialog/GrowDailyMissionDialog.ts';

export interface GrowDailyMissionEvents {
  OPEN_GROW_DAILY_MISSION_DIALOG: CopyParam | number | null;
  UPDATE_GROW_DAILY_MISSION_INFO: null;
}
