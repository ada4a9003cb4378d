export { CsgdBlessActiveDialog } from './dialog/CsgdBlessActiveDialog.ts';
export { CsgdBlessSelectDialog } from './dialog/CsgdBlessSelectDialog.ts';
export { CsgdMissionConditionDialog } from './dialog/CsgdMissionConditionDialog.ts';
export { CsgdWarBlessInfoDialog } from './dialog/CsgdWarBlessInfoDialog.ts';
