/** Gathered into `ModuleCommand`. */
export const titleEvents = ['UPDATE_TITLE_VIEW'] as const;
