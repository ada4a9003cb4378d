export { HeroRollCallGiftDialog } from './dialog/HeroRollCallGiftDialog.ts';
export { HeroRollCallTaskDialog } from './dialog/HeroRollCallTaskDialog.ts';
