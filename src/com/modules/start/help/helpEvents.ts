/** Gathered into `ModuleCommand`. */
export const helpEvents = ['OPEN_HELP_DIALOG', 'CLOSE_HELP_DIALOG'] as const;
