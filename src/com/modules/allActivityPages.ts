// Made from the folders below by tools/registries.ts.
export * from './activity/activityPage/ActivityWeekPreview.ts';
export * from './activity/activityPage/EightDaysDialog.ts';
export * from './activity/activityPage/FirstEnterDialog.ts';
export * from './blessing/activityPage/LimitTimeBlessingView.ts';
export * from './dice/activityPage/LimitTimeDiceView.ts';
export * from './iceCaveTreasure/activityPage/IceCaveTreasureView.ts';
export * from './levelGift/activityPage/LevelGiftView.ts';
export * from './puzzle/activityPage/LimitPuzzleView.ts';
export * from './timeActivity/activityPage/LimitTimeActivityView.ts';
export * from './timeActivity/activityPage/LimitTimeGiftView.ts';
export * from './timeActivity/activityPage/LimitTimeRankView.ts';
export * from './timeActivity/activityPage/TimeActDropSubView.ts';
export * from './timeActivity/activityPage/TimeActWeekSubView.ts';
export * from './timeActivity/activityPage/TimeHeroResetView.ts';
