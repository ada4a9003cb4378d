export { FamilyCastDialog } from './dialog/FamilyCastDialog.ts';
export { FamilyCastPlayDialog } from './dialog/FamilyCastPlayDialog.ts';
export { FamilyCastPreViewRewardDialog } from './dialog/FamilyCastPreViewRewardDialog.ts';
export { FamilyCastRankDialog } from './dialog/FamilyCastRankDialog.ts';
export { FamilyCastShowDialog } from './dialog/FamilyCastShowDialog.ts';
