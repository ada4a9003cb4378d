/** Gathered into `ModuleCommand`. */
export const familyRankActivityEvents = [
  'OPEN_FAMILY_RANK_ACTIVITY_DIALOG',
  'CLOSE_FAMILY_RANK_ACTIVITY_DIALOG',
  'OPEN_FAMILY_RANK_ACTIVITY_SCROE_DIALOG',
  'UPDATE_FAMILY_RANK_ACTIVITY',
] as const;
