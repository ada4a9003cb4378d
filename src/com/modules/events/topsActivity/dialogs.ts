export { TopsActivityDialog } from './dialog/TopsActivityDialog.ts';
