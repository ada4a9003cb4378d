/** Gathered into `ModuleCommand`. */
export const timeActivityEvents = [
  'OPEN_TIME_ACT_RANK_REWARD_DIALOG',
  'OPEN_EIGHT_DAYS_DIALOG',
  'OPEN_TIME_ACT_DIALOG',
  'CLOSE_TIME_ACT_DIALOG',
  'ACTIVITY_INFO_TOC',
  'UPDATE_TIME_ACT_INFO',
] as const;
