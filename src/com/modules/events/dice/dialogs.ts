export { LimitTimeDiceNPCListDialog } from './dialog/LimitTimeDiceNPCListDialog.ts';
export { LimitTimeDiceTipDialog } from './dialog/LimitTimeDiceTipDialog.ts';
export { LimitTimeDragonDiceTipDialog } from './dialog/LimitTimeDragonDiceTipDialog.ts';
export { LimitTimeLineUpDiceDialog } from './dialog/LimitTimeLineUpDiceDialog.ts';
export { LimitTimeUseGoodsDialog } from './dialog/LimitTimeUseGoodsDialog.ts';
