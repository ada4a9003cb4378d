/*
 * Types the parameter that each shop-opening command carries.
 */
import type { TeHuiShopParam } from './dialog/TeHuiShopDialog.ts';

export interface TeHuiShopEvents {
  OPEN_SHOP_GRAIN_DIALOG: null;
  OPEN_TE_HUI_SHOP_DIALOG: TeHuiShopParam | null;
}
