/** Gathered into `ModuleCommand`. */
export const warUpActEvents = [
  'UPDATE_LINE_UP',
  'OPEN_WAR_UP_ACT_DIALOG',
  'CLOSE_WAR_UP_ACT_DIALOG',
  'UPDATE_WAR_UP_ACT_INFO',
  'UPDATE_WAR_UP_ACT_VIEW',
] as const;
