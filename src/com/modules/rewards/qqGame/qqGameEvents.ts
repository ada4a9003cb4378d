/** Gathered into `ModuleCommand`. */
export const qqGameEvents = [
  'OPEN_QQ_BLUE_DIAMON_DIALOG',
  'CLOSE_QQ_BLUE_DIAMON_DIALOG',
  'OPEN_QQ_GAME_DIALOG',
  'CLOSE_QQ_GAME_DIALOG',
  'QQ_VIP_UPDATE',
] as const;
