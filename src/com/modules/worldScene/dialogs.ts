import './campaignMap.ts';

export { GuajiWorldSceneDialog } from './dialog/GuajiWorldSceneDialog.ts';
export { WarWorldSmallMapDialog } from './dialog/WarWorldSmallMapDialog.ts';
export { WorldUnlockSmallMapDialog } from './dialog/WorldUnlockSmallMapDialog.ts';
