export { RentHeroDialog } from './dialog/RentHeroDialog.ts';
