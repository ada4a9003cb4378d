/** Gathered into `ModuleCommand`. */
export const masterHaloEvents = [
  'NATION_HUAN_UP_DEBRIS_CHOOSE',
  'OPEN_HERO_HALO_UP_DEBRIS_DIALOG',
  'NATION_HUAN_UPDATE',
  'OPEN_MASTER_HALO_DIALOG',
  'OPEN_MASTER_HALO_HUAN_DIALOG',
] as const;
