/** Gathered into `ModuleCommand`. */
export const huntActivityEvents = [
  'OPEN_HUNT_ACTIVITY_DIALOG',
  'CLOSE_HUNT_ACTIVITY_DIALOG',
  'UPDATE_HUNT_ACTIVITY',
] as const;
