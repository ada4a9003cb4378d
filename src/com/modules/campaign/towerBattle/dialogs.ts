export { TowerBattleDialog } from './dialog/TowerBattleDialog.ts';
export { TowerBattleEndDialog } from './dialog/TowerBattleEndDialog.ts';
export { TowerBattleGameDialog } from './dialog/TowerBattleGameDialog.ts';
