export { BuddyActiveDialog } from './dialog/BuddyActiveDialog.ts';
export { BuddyDialog } from './dialog/BuddyDialog.ts';
export { BuddyOneDialog } from './dialog/BuddyOneDialog.ts';
