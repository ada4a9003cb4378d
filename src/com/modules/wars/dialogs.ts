export { KingWarSceneDialog } from './dialog/KingWarSceneDialog.ts';
export { WarCityFightInfoDialog } from './dialog/WarCityFightInfoDialog.ts';
export { WarFightDialog } from './dialog/WarFightDialog.ts';
export { WarHeroFuHuoDialog } from './dialog/WarHeroFuHuoDialog.ts';
export { WarTroopsListDialog } from './dialog/WarTroopsListDialog.ts';
export { WarTroopsRetireDialog } from './dialog/WarTroopsRetireDialog.ts';
export { WorldSceneFightLogDialog } from './dialog/WorldSceneFightLogDialog.ts';
