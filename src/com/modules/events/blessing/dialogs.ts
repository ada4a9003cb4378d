export { LimitTimeBlessingPreviewRewardDialog } from './dialog/LimitTimeBlessingPreviewRewardDialog.ts';
