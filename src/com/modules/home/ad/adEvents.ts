/** Gathered into `ModuleCommand`. */
export const adEvents = ['OPEN_AD_DIALOG', 'CLOSE_AD_DIALOG', 'CHECK_BANNER_SHOP_TIPS_AD'] as const;
