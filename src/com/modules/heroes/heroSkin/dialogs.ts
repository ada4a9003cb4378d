export { HeroSkinActiviteDialog } from './dialog/HeroSkinActiviteDialog.ts';
export { HeroSkinDebrisSelectDialog } from './dialog/HeroSkinDebrisSelectDialog.ts';
export { HeroSkinDialog } from './dialog/HeroSkinDialog.ts';
export { HeroSkinTipDialog } from './dialog/HeroSkinTipDialog.ts';
