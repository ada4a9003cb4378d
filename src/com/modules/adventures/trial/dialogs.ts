export { TrialBuffDialog } from './dialog/TrialBuffDialog.ts';
export { TrialRewardDialog } from './dialog/TrialRewardDialog.ts';
export { TrialShowRewardDialog } from './dialog/TrialShowRewardDialog.ts';
export { TrialSkillDialog } from './dialog/TrialSkillDialog.ts';
