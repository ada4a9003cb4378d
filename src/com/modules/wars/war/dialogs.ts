export { WarCityTipDialog } from './dialog/WarCityTipDialog.ts';
export { WarTroopsDialog } from './dialog/WarTroopsDialog.ts';
export { WarWorldSceneDialog } from './dialog/WarWorldSceneDialog.ts';
