/** Gathered into `ModuleCommand`. */
export const cityEvents = ['GUIDE_OPEN_DIALOG', 'SHOW_SUB_ICON_VIEW'] as const;
