export { BannerShopDialog } from './dialog/BannerShopDialog.ts';
