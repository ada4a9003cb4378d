export { HuntActivityDialog } from './HuntActivityDialog.ts';
