/** Gathered into `ModuleCommand`. */
export const bookMissionEvents = [
  'OPEN_BOOK_MISSION_DIALOG',
  'CLOSE_BOOK_MISSION_DIALOG',
  'UPDATE_BOOK_MISSION',
] as const;
