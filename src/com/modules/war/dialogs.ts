export { WarWorldSceneDialog } from './dialog/WarWorldSceneDialog.ts';
