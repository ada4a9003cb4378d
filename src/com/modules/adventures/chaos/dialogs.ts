export { ChaosChapterDialog } from './dialog/ChaosChapterDialog.ts';
export { ChaosDialog } from './dialog/ChaosDialog.ts';
export { ChaosFightDialog } from './dialog/ChaosFightDialog.ts';
export { ChaosRewardTipsView } from './dialog/ChaosRewardTipsView.ts';
export { ChaosSuccRewardDialog } from './dialog/ChaosSuccRewardDialog.ts';
