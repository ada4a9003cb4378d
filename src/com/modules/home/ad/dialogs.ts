export { AdDialog } from './dialog/AdDialog.ts';
