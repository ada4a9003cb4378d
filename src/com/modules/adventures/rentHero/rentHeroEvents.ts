/** Gathered into `ModuleCommand`. */
export const rentHeroEvents = ['OPEN_RENT_HERO_DIALOG', 'UPDATE_RENT_HERO_INFO'] as const;
