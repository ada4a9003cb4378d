/** Gathered into `ModuleCommand`. */
export const buddyEvents = [
  'OPEN_ACTIVE_BUDDY_DIALOG',
  'CLOSE_ACTIVE_BUDDY_DIALOG',
  'OPEN_BUDDY_DIALOG',
  'CLOSE_BUDDY_DIALOG',
  'OPEN_ONE_BUDDY_DIALOG',
  'CLOSE_ONE_BUDDY_DIALOG',
  'BUDDY_UPDATE',
  'BUDDY_UPDATE_LEVEL',
] as const;
