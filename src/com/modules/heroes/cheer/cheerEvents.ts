/** Gathered into `ModuleCommand`. */
export const cheerEvents = ['OPEN_CHEER_DIALOG', 'CLOSE_CHEER_DIALOG'] as const;
