export { WarHeroFuHuoDialog } from './dialog/WarHeroFuHuoDialog.ts';
export { WarTroopsListDialog } from './dialog/WarTroopsListDialog.ts';
export { WarTroopsRetireDialog } from './dialog/WarTroopsRetireDialog.ts';
