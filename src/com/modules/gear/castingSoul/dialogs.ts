export { CastingSoulDialog } from './dialog/CastingSoulDialog.ts';
