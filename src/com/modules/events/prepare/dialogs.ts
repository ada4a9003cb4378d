export { PrepareFeteGlobalDialog } from './dialog/PrepareFeteGlobalDialog.ts';
export { PrepareFeteUseDialog } from './dialog/PrepareFeteUseDialog.ts';
export { PrepareLotterySelectDialog } from './dialog/PrepareLotterySelectDialog.ts';
export { PrepareSelfRewardDialog } from './dialog/PrepareSelfRewardDialog.ts';
export { PrepareSignTipDialog } from './dialog/PrepareSignTipDialog.ts';
export { PrepareDialog } from './PrepareDialog.ts';
