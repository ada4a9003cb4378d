/** Gathered into `ModuleCommand`. */
export const growDailyMissionEvents = [
  'OPEN_GROW_DAILY_MISSION_DIALOG',
  'CLOSE_GROW_DAILY_MISSION_DIALOG',
  'UPDATE_GROW_DAILY_MISSION_INFO',
] as const;
