export { FestivalActivityDialog, FestivalShengDanActivityDialog } from './FestivalActivityDialog.ts';
