export { FortuneCatDialog } from './dialog/FortuneCatDialog.ts';
export { FortuneCatLookDialog } from './dialog/FortuneCatLookDialog.ts';
