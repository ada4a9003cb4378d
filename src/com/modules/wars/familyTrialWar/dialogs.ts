export { FamilyTrialWarEndDialog } from './dialog/FamilyTrialWarEndDialog.ts';
export { FamilyTrialWarLookDialog } from './dialog/FamilyTrialWarLookDialog.ts';
export { FamilyTrialWarRankDialog } from './dialog/FamilyTrialWarRankDialog.ts';
export { FamilyTrialWarSceneDialog } from './dialog/FamilyTrialWarSceneDialog.ts';
export { FamilyTrialWarScoreDialog } from './dialog/FamilyTrialWarScoreDialog.ts';
export { FamilyTrialWarTeamShowDialog } from './dialog/FamilyTrialWarTeamShowDialog.ts';
