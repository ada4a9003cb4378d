/** Gathered into `ModuleCommand`. */
export const allBuyEvents = [
  'OPEN_ALL_BUY_DIALOG',
  'CLOSE_ALL_BUY_DIALOG',
  'UPDATE_ALL_BUY_INFO',
  'UPDATE_NEW_BUY_INFO',
] as const;
