export { CctDialog } from './dialog/CctDialog.ts';
export { CmdDialog } from './dialog/CmdDialog.ts';
export { GmShopBuyTipDialog } from './dialog/GmShopBuyTipDialog.ts';
export { GmShopDialog } from './dialog/GmShopDialog.ts';
