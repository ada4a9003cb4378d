export { GameHelperDialog } from './dialog/GameHelperDialog.ts';
export { GameHelperHelperDialog } from './dialog/GameHelperHelperDialog.ts';
export { GameHelperWikiDialog } from './dialog/GameHelperWikiDialog.ts';
