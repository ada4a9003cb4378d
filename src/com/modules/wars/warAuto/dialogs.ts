export { CsgdWarAutoFamilyListDialog } from './dialog/CsgdWarAutoFamilyListDialog.ts';
export { WarAssembleLineUpDialog } from './dialog/WarAssembleLineUpDialog.ts';
export { WarAutoDialog } from './dialog/WarAutoDialog.ts';
export { WarAutoLineUpDialog } from './dialog/WarAutoLineUpDialog.ts';
export { WarAutoRebornDialog } from './dialog/WarAutoRebornDialog.ts';
export { WarAutoSetCityDialog2 } from './dialog/WarAutoSetCityDialog2.ts';
export { WarCitySelectDialog } from './dialog/WarCitySelectDialog.ts';
