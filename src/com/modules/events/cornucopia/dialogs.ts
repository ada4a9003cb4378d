export { CornucopiaChooseDialog } from './dialog/CornucopiaChooseDialog.ts';
export { CornucopiaDialog } from './dialog/CornucopiaDialog.ts';
