/** Gathered into `ModuleCommand`. */
export const siegelordEvents = [
  'OPEN_SIEGELORD_GAME_DIALOG',
  'OPEN_SIEGELORD_RESULT_DIALOG',
  'OPEN_SIEGELORD_SCENE_DIALOG',
  'CLSOE_SIEGELORD_SCENE_DIALOG',
  'RESET_SIEGELORD_CITY_DATA',
] as const;
