export { RankRewardPreviewDialog } from './dialog/RankRewardPreviewDialog.ts';
export { TimeActivityDialog } from './dialog/TimeActivityDialog.ts';
