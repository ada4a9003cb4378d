export { CityActAnswerDialog } from './dialog/CityActAnswerDialog.ts';
export { CityActDialog } from './dialog/CityActDialog.ts';
export { CityActRewardDialog } from './dialog/CityActRewardDialog.ts';
