export { WarUpActDialog } from './dialog/WarUpActDialog.ts';
