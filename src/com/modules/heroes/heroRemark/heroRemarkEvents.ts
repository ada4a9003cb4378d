/** Gathered into `ModuleCommand`. */
export const heroRemarkEvents = ['OPEN_HERO_REMARK_DIALOG', 'CLOSE_HERO_REMARK_DIALOG', 'UPDATE_HERO_REMARK'] as const;
