/** Gathered into `ModuleCommand`. */
export const plotEvents = ['OPEN_PLOT_DIALOGUE_DIALOG', 'OPEN_SCRIPT_DIALOG', 'ON_PLOT_FINISH'] as const;
