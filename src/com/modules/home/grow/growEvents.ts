/** Gathered into `ModuleCommand`. */
export const growEvents = ['OPEN_GROW_DIALOG', 'CLOSE_GROW_DIALOG'] as const;
