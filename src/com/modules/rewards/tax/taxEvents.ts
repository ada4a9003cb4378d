/** Gathered into `ModuleCommand`. */
export const taxEvents = ['OPEN_TAX_FORAGE_DIALOG', 'OPEN_TAX_DIALOG', 'UPDATE_TAX_INFO'] as const;
