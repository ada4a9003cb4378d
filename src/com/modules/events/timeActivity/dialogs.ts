export { RankRewardPreviewDialog } from './dialog/RankRewardPreviewDialog.ts';
export { TimeActivityDialog } from './TimeActivityDialog.ts';
