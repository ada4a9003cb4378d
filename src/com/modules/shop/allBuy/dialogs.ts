export { AllBuyDialog } from './dialog/AllBuyDialog.ts';
