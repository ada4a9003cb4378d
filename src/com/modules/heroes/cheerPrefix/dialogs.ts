export { CheerPrefixDialog } from './dialog/CheerPrefixDialog.ts';
export { CheerSkillFullDialog } from './dialog/CheerSkillFullDialog.ts';
export { CheerSkillTipsDialog } from './dialog/CheerSkillTipsDialog.ts';
export { CheerSkillUpDialog } from './dialog/CheerSkillUpDialog.ts';
