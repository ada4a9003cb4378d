export { WarAutoDialog } from './dialog/WarAutoDialog.ts';
export { WarAutoLineUpDialog } from './dialog/WarAutoLineUpDialog.ts';
