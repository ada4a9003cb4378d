export { RideLianhuaDialog } from './dialog/RideLianhuaDialog.ts';
export { RideRecycleDialog } from './dialog/RideRecycleDialog.ts';
export { RideSkillListDialog } from './dialog/RideSkillListDialog.ts';
export { RideSkillPreviewDialog } from './dialog/RideSkillPreviewDialog.ts';
export { RideTuJianDialog } from './dialog/RideTuJianDialog.ts';
export { RideTuJianLevelActDialog } from './dialog/RideTuJianLevelActDialog.ts';
export { RideTuJianLevelAttrShowDialog } from './dialog/RideTuJianLevelAttrShowDialog.ts';
export { RideTuJianLevelDialog } from './dialog/RideTuJianLevelDialog.ts';
