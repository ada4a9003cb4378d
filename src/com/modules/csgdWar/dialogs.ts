export { CrossrealmwarLobbyDialog } from './dialog/CrossrealmwarLobbyDialog.ts';
export { CsgdWarSceneDialog } from './dialog/CsgdWarSceneDialog.ts';
