/** Gathered into `ModuleCommand`. */
export const loadingEvents = [
  'OPEN_LOADING_DIALOG2',
  'CLOSE_LOADING_DIALOG2',
  'CONFIG_FINISHED',
  'PLOT_GAME_INFO',
] as const;
