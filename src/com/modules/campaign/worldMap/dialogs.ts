import './campaignMap.ts';

export { GuajiWorldSceneDialog } from './dialog/GuajiWorldSceneDialog.ts';
export { WorldUnlockSmallMapDialog } from './dialog/WorldUnlockSmallMapDialog.ts';
