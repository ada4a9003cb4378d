export { StrongDialog } from './dialog/StrongDialog.ts';
