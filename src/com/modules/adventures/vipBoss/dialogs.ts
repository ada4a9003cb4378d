export { VipBossDialog } from './dialog/VipBossDialog.ts';
export { VipBossFightTipDialog } from './dialog/VipBossFightTipDialog.ts';
