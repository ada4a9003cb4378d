/** Gathered into `ModuleCommand`. */
export const topsActivityEvents = [
  'OPEN_TOPS_ACTIVITY_DIALOG',
  'CLOSE_TOPS_ACTIVITY_DIALOG',
  'TOPS_ACTIVITY_INFO_TOC',
  'TOPS_ACTIVITY_ITEM_CLICK',
  'TOPS_ACTIVITY_UPDATE_TOC',
] as const;
