export { BattleEditorDialog2 } from './battleEditor/BattleEditorDialog2.ts';
export { CctDialog } from './dialog/CctDialog.ts';
export { CmdDialog } from './dialog/CmdDialog.ts';
export { CmdSoundTestDialog } from './dialog/CmdSoundTestDialog.ts';
export { GmShopBuyTipDialog } from './dialog/GmShopBuyTipDialog.ts';
export { GmShopDialog } from './dialog/GmShopDialog.ts';
export { SkEditorDialog } from './skeletons/SkEditorDialog.ts';
export { SkEditorSingleAniDialog } from './skeletons/SkEditorSingleAniDialog.ts';
