export { XingTuDescDialog } from './dialog/XingTuDescDialog.ts';
export { XingTuDialog } from './dialog/XingTuDialog.ts';
export { XingTuPointDescDialog } from './dialog/XingTuPointDescDialog.ts';
export { XingTuTestEditorDialog } from './dialog/XingTuTestEditorDialog.ts';
