export { ForeverPrivilegeBoxDialog } from './dialog/ForeverPrivilegeBoxDialog.ts';
export { ForeverPrivilegeDialog } from './dialog/ForeverPrivilegeDialog.ts';
export { ForeverPrivilegeInfoDialog } from './dialog/ForeverPrivilegeInfoDialog.ts';
export { ForeverPrivilegeRewardDialog } from './dialog/ForeverPrivilegeRewardDialog.ts';
