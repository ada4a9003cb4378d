/** Gathered into `ModuleCommand`. */
export const dailyMissionEvents = [
  'OPEN_DAILY_MISSION_DIALOG',
  'CLOSE_DAILY_MISSION_DIALOG',
  'ON_COMPLETE_MISSION_ITEM',
  'UPDATE_DAILY_MISSION_LIST',
] as const;
