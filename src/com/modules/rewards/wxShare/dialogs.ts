export { SdkFocusRewardDialog } from './dialog/SdkFocusRewardDialog.ts';
export { WxShareAwyDialog } from './dialog/WxShareAwyDialog.ts';
export { WxShareDayDialog } from './dialog/WxShareDayDialog.ts';
export { WxShareDialog } from './dialog/WxShareDialog.ts';
