import '#modules/campaign/worldMap/campaignMap';

export { WarCityFightInfoDialog } from './dialog/WarCityFightInfoDialog.ts';
export { WarExchangeDialog } from './dialog/WarExchangeDialog.ts';
export { WarFightDialog } from './dialog/WarFightDialog.ts';
export { WarHeroFuHuoDialog } from './dialog/WarHeroFuHuoDialog.ts';
export { WarRoleInfoDialog } from './dialog/WarRoleInfoDialog.ts';
export { WarRoleVSDialog } from './dialog/WarRoleVSDialog.ts';
export { WarTroopsListDialog } from './dialog/WarTroopsListDialog.ts';
export { WarTroopsRetireDialog } from './dialog/WarTroopsRetireDialog.ts';
export { WarWorldSmallMapDialog } from './dialog/WarWorldSmallMapDialog.ts';
export { WorldSceneFightLogDialog } from './dialog/WorldSceneFightLogDialog.ts';
export { WorldScenePkLogDialog } from './dialog/WorldScenePkLogDialog.ts';
export { WorldSceneSinglePkLogDialog } from './dialog/WorldSceneSinglePkLogDialog.ts';
