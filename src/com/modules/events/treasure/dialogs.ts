export { TreasureDescDialog } from './dialog/TreasureDescDialog.ts';
export { TreasureDialog } from './dialog/TreasureDialog.ts';
