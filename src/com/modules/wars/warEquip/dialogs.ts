export { CsgdWarBuffDialog } from './dialog/CsgdWarBuffDialog.ts';
export { CsgdWarEquipAllAttrDialog } from './dialog/CsgdWarEquipAllAttrDialog.ts';
export { CsgdWarEquipDialog } from './dialog/CsgdWarEquipDialog.ts';
export { CsgdWarEquipUpDialog } from './dialog/CsgdWarEquipUpDialog.ts';
