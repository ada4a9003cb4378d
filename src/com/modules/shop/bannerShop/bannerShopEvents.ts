/** Gathered into `ModuleCommand`. */
export const bannerShopEvents = [
  'OPEN_BANNER_SHOP_DIALOG',
  'CLOSE_BANNER_SHOP_DIALOG',
  'UPDATE_BANNER_SHOP_INFO',
] as const;
