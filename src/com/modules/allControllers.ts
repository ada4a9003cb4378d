/** The controllers of all features. A new one adds its file here; `controllers.ts` has the order of their creation. */
export * from './bag/BagController.ts';
export * from './common/CommonController.ts';
export * from './common/TipsController.ts';
export * from './guaJi/GuaJiController.ts';
export * from './newTips/NewTipsController.ts';
export * from './redPoint/RedPointController.ts';
export * from './sys/SysController.ts';
