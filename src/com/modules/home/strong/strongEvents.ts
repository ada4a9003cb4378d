/** Gathered into `ModuleCommand`. */
export const strongEvents = ['OPEN_STRONG_DIALOG', 'CLOSE_STRONG_DIALOG'] as const;
