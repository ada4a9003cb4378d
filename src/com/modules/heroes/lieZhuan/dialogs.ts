export { LieZhuanAttrTipsDialog } from './dialog/LieZhuanAttrTipsDialog.ts';
export { LieZhuanDialog } from './dialog/LieZhuanDialog.ts';
export { LieZhuanRoleUpdateDialog } from './dialog/LieZhuanRoleUpdateDialog.ts';
export { LieZhuanSkillShowDialog } from './dialog/LieZhuanSkillShowDialog.ts';
export { LieZhuanSkillUpdateDialog } from './dialog/LieZhuanSkillUpdateDialog.ts';
export { LieZhuanUpdateDialog } from './dialog/LieZhuanUpdateDialog.ts';
