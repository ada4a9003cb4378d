export { PaymentVipLevelDialog } from './dialog/PaymentVipLevelDialog.ts';
