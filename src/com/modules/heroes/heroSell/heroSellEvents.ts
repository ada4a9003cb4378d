/** Gathered into `ModuleCommand`. */
export const heroSellEvents = ['OPEN_HERO_SELL_DIALOG'] as const;
