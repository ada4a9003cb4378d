export { FamilyMoneyInfoDialog } from './dialog/FamilyMoneyInfoDialog.ts';
export { FamilyPalaceDialog } from './dialog/FamilyPalaceDialog.ts';
export { FamilyPalaceMoneyDialog } from './dialog/FamilyPalaceMoneyDialog.ts';
export { FamilyPalaceRenMianDialog } from './dialog/FamilyPalaceRenMianDialog.ts';
export { FamilyPalaceSpecialityPreviewDialog } from './dialog/FamilyPalaceSpecialityPreviewDialog.ts';
export { FamilyPalaceWieldDialog } from './dialog/FamilyPalaceWieldDialog.ts';
export { FamilyWorshipDialog } from './dialog/FamilyWorshipDialog.ts';
