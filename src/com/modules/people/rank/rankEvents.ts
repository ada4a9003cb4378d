/** Gathered into `ModuleCommand`. */
export const rankEvents = [
  'OPEN_RANK_DIALOG',
  'OPEN_RANK_LIST_DIALOG',
  'OPEN_RANK_MORE_TAB_DIALOG',
  'COLSE_RANK_MORE_TAB_DIALOG',
  'UPDATE_RANK_LIST_DIALOG',
  'OPEN_WORLD_BOSS_LIST_DIALOG',
] as const;
