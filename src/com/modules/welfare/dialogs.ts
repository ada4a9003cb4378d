export { SpecialFundsDialog } from './dialog/SpecialFundsDialog.ts';
export { WelfareWarMakesAllDialog } from './dialog/WelfareWarMakesAllDialog.ts';
export { WelfareWarMakesBuyDialog } from './dialog/WelfareWarMakesBuyDialog.ts';
