/** Gathered into `ModuleCommand`. */
export const bagEvents = ['OPEN_BAG_COMPOSE_DIALOG', 'OPEN_BAG_DIALOG', 'CLOSE_BAG_DIALOG', 'DELETE_GOODS'] as const;
