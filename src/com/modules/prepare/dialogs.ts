export { PrepareDialog } from './PrepareDialog.ts';
