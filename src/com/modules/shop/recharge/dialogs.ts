export { ContinuePayDialog } from './dialog/ContinuePayDialog.ts';
export { DailyPayDialog } from './dialog/DailyPayDialog.ts';
export { FireFoldBuyTips } from './dialog/FireFoldBuyTips.ts';
export { FireFoldPayDialog } from './dialog/FireFoldPayDialog.ts';
