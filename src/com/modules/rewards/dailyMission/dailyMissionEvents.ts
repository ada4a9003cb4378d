/*
 * Types what is sent along when the mission dialog opens, a mission is completed or the list
 * changes.
 */
import type { p_simp_mission } from '#core/net/sharedRecords';

export interface DailyMissionEvents {
  OPEN_DAILY_MISSION_DIALOG: MissionParam | null;
  ON_COMPLETE_MISSION_ITEM: readonly [mission: p_simp_mission, tab: number];
  UPDATE_DAILY_MISSION_LIST: null;
}

export interface MissionParam {
  /** The tab to begin with. */
  child_id?: number;
}
