export { VipKefuDialog } from './dialog/VipKefuDialog.ts';
