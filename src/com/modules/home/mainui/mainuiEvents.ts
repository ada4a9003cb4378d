/** Gathered into `ModuleCommand`. */
export const mainuiEvents = [
  'INIT_MAIN_UI',
  'CHECK_TAB_FLY_POS',
  'GUIDE_MAIN_TAB',
  'ON_MAIN_TAB_CHANGER',
  'SHOW_GUOZHAN',
  'UPDATE_NEW_VIP_HAND',
] as const;
