export { HeroUpActDialog } from './dialog/HeroUpActDialog.ts';
export { HeroUpActSelectHeroDialog2 } from './dialog/HeroUpActSelectHeroDialog2.ts';
