export { PowerCompareDialog } from './dialog/PowerCompareDialog.ts';
export { PowerCompareSingleDialog } from './dialog/PowerCompareSingleDialog.ts';
