export { SpecialFundsDialog } from './dialog/SpecialFundsDialog.ts';
export { SpecialFundsShowRewardDialog } from './dialog/SpecialFundsShowRewardDialog.ts';
export { WelfareWarMakesAllDialog } from './dialog/WelfareWarMakesAllDialog.ts';
export { WelfareWarMakesBuyDialog } from './dialog/WelfareWarMakesBuyDialog.ts';
