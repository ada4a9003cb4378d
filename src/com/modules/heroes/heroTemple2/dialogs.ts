export { HeroTemple2Dialog } from './dialog/HeroTemple2Dialog.ts';
export { HeroTemple2LoadSelectDialog } from './dialog/HeroTemple2LoadSelectDialog.ts';
export { HeroTemple2SelectMainHeroDialog } from './dialog/HeroTemple2SelectMainHeroDialog.ts';
export { HeroTemple2UnLoadTipDialog } from './dialog/HeroTemple2UnLoadTipDialog.ts';
