export { ShopGrainDialog } from './dialog/ShopGrainDialog.ts';
export { TeHuiShopDialog } from './dialog/TeHuiShopDialog.ts';
