import type { PanelLink } from '#core/EventData';

export interface BannerShopEvents {
  /** Ways to an item name it. */
  OPEN_BANNER_SHOP_DIALOG: ShopParam;
  UPDATE_BANNER_SHOP_INFO: null;
}

export type ShopParam = (Partial<PanelLink> & { readonly type_id?: number }) | null;
