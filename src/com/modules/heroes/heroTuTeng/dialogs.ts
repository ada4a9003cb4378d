export { HeroTuTengDialog } from './dialog/HeroTuTengDialog.ts';
