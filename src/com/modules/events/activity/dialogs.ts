export { ActivityWeekPreviewTip } from './dialog/ActivityWeekPreviewTip.ts';
