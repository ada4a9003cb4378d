import '#modules/campaign/guaJi/campaignMap';

export { GuajiWorldSceneDialog } from './dialog/GuajiWorldSceneDialog.ts';
export { WarWorldSmallMapDialog } from './dialog/WarWorldSmallMapDialog.ts';
export { WorldScenePkLogDialog } from './dialog/WorldScenePkLogDialog.ts';
export { WorldSceneSinglePkLogDialog } from './dialog/WorldSceneSinglePkLogDialog.ts';
export { WorldUnlockSmallMapDialog } from './dialog/WorldUnlockSmallMapDialog.ts';
