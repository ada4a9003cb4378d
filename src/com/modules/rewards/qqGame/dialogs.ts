export { QQBlueDiamonDialog } from './dialog/QQBlueDiamonDialog.ts';
export { QQGameDialog } from './dialog/QQGameDialog.ts';
