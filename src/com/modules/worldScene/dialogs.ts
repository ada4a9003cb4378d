import './campaignMap.ts';

export { GuajiWorldSceneDialog } from './dialog/GuajiWorldSceneDialog.ts';
