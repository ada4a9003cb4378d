import type { PanelLink } from '#core/EventData';

export interface BannerShopEvents {
  /** Opened from the ways to an item, it carries the type of that item. */
  OPEN_BANNER_SHOP_DIALOG: ShopParam;
  UPDATE_BANNER_SHOP_INFO: null;
}

export type ShopParam = (Partial<PanelLink> & { readonly type_id?: number }) | null;
