export { MissionShopDialog } from './dialog/MissionShopDialog.ts';
export { MissionShopTipDialog } from './dialog/MissionShopTipDialog.ts';
