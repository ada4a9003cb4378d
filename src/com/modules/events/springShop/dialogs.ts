export { SpringShopDengMiDialog } from './dialog/SpringShopDengMiDialog.ts';
export { SpringShopDialog } from './dialog/SpringShopDialog.ts';
