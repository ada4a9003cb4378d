export { HeroRemarkDialog } from './dialog/HeroRemarkDialog.ts';
