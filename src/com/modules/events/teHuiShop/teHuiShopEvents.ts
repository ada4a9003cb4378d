/** Gathered into `ModuleCommand`. */
export const teHuiShopEvents = ['OPEN_SHOP_GRAIN_DIALOG', 'OPEN_TE_HUI_SHOP_DIALOG'] as const;
