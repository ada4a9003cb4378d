export { TravelDialog } from './dialog/TravelDialog.ts';
export { TravelHeroDialog } from './dialog/TravelHeroDialog.ts';
export { TravelPrivilegeDialog2 } from './dialog/TravelPrivilegeDialog2.ts';
