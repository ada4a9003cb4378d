export { HeroSellDialog } from './dialog/HeroSellDialog.ts';
