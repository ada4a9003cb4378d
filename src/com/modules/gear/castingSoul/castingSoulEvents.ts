/** Gathered into `ModuleCommand`. */
export const castingSoulEvents = ['OPEN_CASTING_SOUL_ALL_ATTR_DIALOG', 'OPEN_CASTING_SOUL_DIALOG'] as const;
