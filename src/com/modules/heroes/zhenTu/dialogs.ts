export { ZhenTuAttrTipsDialog } from './dialog/ZhenTuAttrTipsDialog.ts';
export { ZhenTuComposeDialog } from './dialog/ZhenTuComposeDialog.ts';
export { ZhenTuDialog } from './dialog/ZhenTuDialog.ts';
export { ZhenTuMissionAttrShowDialog } from './dialog/ZhenTuMissionAttrShowDialog.ts';
export { ZhenTuPathDialog } from './dialog/ZhenTuPathDialog.ts';
export { ZhenTuSkillShowDialog } from './dialog/ZhenTuSkillShowDialog.ts';
export { ZhenTuSkillUpdateDialog } from './dialog/ZhenTuSkillUpdateDialog.ts';
export { ZhenTuUpdateDialog } from './dialog/ZhenTuUpdateDialog.ts';
