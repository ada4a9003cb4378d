export { RandomBossShopRewardDialog } from './dialog/RandomBossShopRewardDialog.ts';
export { RandomBossSuccessDialog } from './dialog/RandomBossSuccessDialog.ts';
export { WorldBossBuyDialog } from './dialog/WorldBossBuyDialog.ts';
export { WorldBossDialog } from './dialog/WorldBossDialog.ts';
export { WorldBossRewardDialog } from './dialog/WorldBossRewardDialog.ts';
