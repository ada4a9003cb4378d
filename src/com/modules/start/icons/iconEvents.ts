/** Gathered into `ModuleCommand`. */
export const iconEvents = ['HINT_SHOW_TIP_TOC'] as const;
