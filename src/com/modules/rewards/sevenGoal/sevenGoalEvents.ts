/** Gathered into `ModuleCommand`. */
export const sevenGoalEvents = [
  'OPEN_SEVEN_GOAL_DIALOG',
  'CLOSE_SEVEN_GOAL_DIALOG',
  'CLICK_SEVEN_GOAL_DAY_ITEM',
  'UPDATE_SEVEN_GOAL_INFO',
  'UPDATE_SEVEN_GOAL_INFO_STATE',
] as const;
