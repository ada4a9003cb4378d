/** Gathered into `ModuleCommand`. */
export const treasureEvents = [
  'OPEN_TREASURE_DIALOG',
  'TREASURE_DESC_DIALOG',
  'TREASURE_EFFECT_CONTINUE',
  'TREASURE_HUNT_RUN',
  'TREASURE_INFO',
  'TREASURE_LOG',
  'TREASURE_UPDATE_GIFT_SCORES',
] as const;
