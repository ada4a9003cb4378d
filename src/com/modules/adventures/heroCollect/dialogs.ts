export { HeroCollectMissionAttrDialog } from './dialog/HeroCollectMissionAttrDialog.ts';
export { HeroCollectMissionDialog } from './dialog/HeroCollectMissionDialog.ts';
export { HeroCollectMissionFightTipDialog } from './dialog/HeroCollectMissionFightTipDialog.ts';
export { HeroCollectSelectNationDialog } from './dialog/HeroCollectSelectNationDialog.ts';
