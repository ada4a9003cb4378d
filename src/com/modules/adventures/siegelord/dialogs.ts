export { SiegelordGameDialog } from './dialog/SiegelordGameDialog.ts';
export { SiegelordResultDialog } from './dialog/SiegelordResultDialog.ts';
export { SiegelordSceneDialog } from './dialog/SiegelordSceneDialog.ts';
